local rules, skill = require("common.rules"), require("common.skill")

return function(_, _, legion, id, _, _, seconds, _, _, _, _, strength)
  skill.active(legion, id, function(caster, target)
    rules.hit(caster, target, strength)
    if not bl_isAlive(target) then return end
    bl_addIcon(target, "yh")
    if not bl_dance(target, seconds, function() bl_removeIcon(target, "yh") end) then bl_removeIcon(target, "yh") end
  end)
end
