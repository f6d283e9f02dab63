#pragma once

namespace Quenvale::GameCore::Features::Save {

// The feature that wants to know which save players choose. It may be missing.
class ISelectedSaveReporter {
 public:
  virtual ~ISelectedSaveReporter() = default;
  virtual void ReportSelectedSave(bool isFromService) = 0;
};

}  // namespace Quenvale::GameCore::Features::Save
