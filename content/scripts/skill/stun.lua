local rules, skill = require("common.rules"), require("common.skill")

return function(_, _, legion, id, _, _, seconds, _, _, _, _, strength)
  skill.active(legion, id, function(caster, target)
    rules.hit(caster, target, strength)
    if bl_isAlive(target) then bl_stun(target, seconds, "", "", true) end
  end)
end
