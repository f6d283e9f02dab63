#pragma once

// Names the fields of a record that are called in documents as they are in the code. Stands where Describe
// would otherwise say each name twice, and keeps their order:
//
//   void Describe(Engine::Fields& field) {
//     ENGINE_FIELDS(field, level, lastTime);
//     field("radiusInUnits", radius);
//   }
#define ENGINE_FIELDS(field, ...) field.Named(#__VA_ARGS__, __VA_ARGS__)
