local rules = require("common.rules")

return function(_, _, legion, _, _, _, _, _, _, _, _, part)
  rules.shield(legion, part, rules.isRider)
end
