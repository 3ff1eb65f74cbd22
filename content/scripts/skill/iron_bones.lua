local rules = require("common.rules")

return function(_, _, legion, _, _, _, _, limit, _, _, _, part)
  rules.shield(legion, part, function(_, target) return bl_getHp(target) < bl_getStat(target, StatID.hp_max) * limit end)
end
