local rules, skill = require("common.rules"), require("common.skill")

return function(_, _, legion, id, _, _, seconds, _, _, _, _, strength)
  sys_load2DEffect("dizzy")
  skill.active(legion, id, function(caster, target)
    rules.hit(caster, target, strength)
    if not bl_isAlive(target) then return end
    bl_stun(target, seconds, "", "", true)
    bl_setActiveSkillClosedTimer(target, seconds)
    -- The stun stars appear after the skill's cutscene.
    bo_startTimer(target, "dizzy", 0, 1, function(stunned) sys_play2DEffect("dizzy", seconds, stunned) end)
  end)
end
