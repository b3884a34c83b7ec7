#pragma once
#include "engine/core/Enum.hpp"

ENUM(AdsCallbackType, Failed, Skipped, Finished, NotAvailable)
