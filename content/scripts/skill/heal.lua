local rules, show, skill = require("common.rules"), require("common.show"), require("common.skill")

return function(_, _, legion, id, _, _, _, _, _, _, _, strength)
  skill.active(legion, id, show.HEAL, function(caster, target) rules.heal(caster, target, strength) end)
end
