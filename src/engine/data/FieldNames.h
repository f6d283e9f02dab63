#pragma once

// Lists the fields of a record that have the same names in documents as in the code, so that Describe needn't
// say each name twice:
//
//   void Describe(Engine::Fields& field) {
//     ENGINE_FIELDS(field, level, lastTime);
//     field("radiusInUnits", radius);
//   }
#define ENGINE_FIELDS(field, ...) field.Named(#__VA_ARGS__, __VA_ARGS__)
