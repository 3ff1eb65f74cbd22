-- Medics follow wounded legions and heal them instead of attacking.
local rules = require("common.rules")

return function(legion)
  bl_setNormalAttackDamageFunc(legion, function(medic, target)
    bl_normalAttackAddFury(medic)
    rules.heal(medic, target, 0.2)
  end)
end
