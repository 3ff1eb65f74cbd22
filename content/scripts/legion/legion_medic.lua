-- Medics follow the wounded and bring back some of their troops with every treatment.
local rules = require("common.rules")

return function(legion)
  bl_setNormalAttackDamageFunc(legion, function(medic, target)
    bl_normalAttackAddFury(medic)
    rules.heal(medic, target, 0.6)
  end)
end
