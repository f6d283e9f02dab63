#include "core/adapters/Commerce.h"

namespace Quenvale::GameCore {

CommerceProduct& CommerceProduct::WithName(std::string name) {
  Name = std::move(name);
  return *this;
}

CommerceProduct& CommerceProduct::WithActualPrice(double price, std::string unit) {
  return WithActualPrice(CommercePrice{price, std::move(unit)});
}

CommerceProduct& CommerceProduct::WithActualPrice(CommercePrice price) {
  ActualPrice = std::move(price);
  return *this;
}

CommerceProduct& CommerceProduct::WithOriginalPrice(CommercePrice price) {
  OriginalPrice = std::move(price);
  return *this;
}

CommerceProduct& CommerceProduct::WithPromoCodes(std::vector<std::string> promoCodes) {
  PromoCodes = std::move(promoCodes);
  return *this;
}

CommerceProduct& CommerceProduct::WithPath(std::vector<std::string> path) {
  Path = std::move(path);
  return *this;
}

CommerceProduct& CommerceProduct::WithPayload(IPurchasePayload payload) {
  Payload = std::move(payload);
  return *this;
}

CommerceScreenView& CommerceScreenView::WithPath(std::vector<std::string> path) {
  Path = std::move(path);
  return *this;
}

CommerceScreenView& CommerceScreenView::WithPayload(IPurchasePayload payload) {
  Payload = std::move(payload);
  return *this;
}

CommerceReferrer& CommerceReferrer::WithIdentifier(std::string identifier) {
  Identifier = std::move(identifier);
  return *this;
}

CommerceReferrer& CommerceReferrer::WithType(std::string type) {
  Type = std::move(type);
  return *this;
}

CommerceReferrer& CommerceReferrer::WithScreenView(CommerceScreenView screenView) {
  ScreenView = std::move(screenView);
  return *this;
}

CommerceOrder& CommerceOrder::WithReferrer(CommerceReferrer referrer) {
  Referrer = std::move(referrer);
  return *this;
}

CommerceOrder& CommerceOrder::WithPayload(IPurchasePayload payload) {
  Payload = std::move(payload);
  return *this;
}

}  // namespace Quenvale::GameCore
