-- Medics follow wounded legions and heal them instead of attacking. They treat themselves badly: otherwise a single enemy could hardly defeat the last one.
local rules = require("common.rules")

return function(legion)
  bl_setNormalAttackDamageFunc(legion, function(medic, target)
    bl_normalAttackAddFury(medic)
    rules.heal(medic, target, medic == target and 0.05 or 0.2)
  end)
end
