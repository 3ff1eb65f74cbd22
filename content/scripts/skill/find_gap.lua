local rules = require("common.rules")

return function(_, _, legion, _, _, _, _, _, _, _, _, part)
  rules.onDealing(legion, function(attacker, target)
    local other = bl_getTarget(target)
    return other ~= 0 and other ~= attacker and 1 + part or 1
  end)
end
