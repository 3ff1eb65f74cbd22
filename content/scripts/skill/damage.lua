local rules, show, skill = require("common.rules"), require("common.show"), require("common.skill")

return function(_, _, legion, id, _, _, _, _, _, _, _, strength)
  local staging = bl_isMelee(legion) and show.BLOW or bl_getAtkType(legion) == 2 and show.FIRE or show.SHOT
  skill.active(legion, id, staging, function(caster, target) rules.hit(caster, target, strength) end)
end
