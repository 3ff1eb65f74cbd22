local rules, skill = require("common.rules"), require("common.skill")

return function(_, _, legion, id, _, _, _, fury, _, _, _, strength)
  skill.active(legion, id, function(caster, target)
    rules.hit(caster, target, strength)
    if bl_isAlive(target) then bl_addFury(target, -fury) end
  end)
end
