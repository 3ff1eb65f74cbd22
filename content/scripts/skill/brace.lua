local rules = require("common.rules")

return function(_, _, legion, _, _, _, _, _, _, _, _, part)
  rules.onTaking(legion, function(attacker) return rules.isRider(attacker) and 1 - part or 1 end)
end
