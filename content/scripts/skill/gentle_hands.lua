local rules = require("common.rules")

return function(_, _, legion, _, _, _, _, _, _, _, _, part)
  rules.onHealing(legion, function() return 1 + part end)
end
