-- What all active skills have in common: their logic runs at once, in the frame of the cast, and what it shows waits for
-- its moment in the staging.
local show = require("common.show")

local skill = {}

-- f(caster, target, i) works on each target in turn, finish(caster, targets) once at the end.
function skill.active(legion, id, f, finish)
  local staging = require("show." .. id)
  show.load(id, staging)
  bo_addEventListener(legion, EventType.CastActiveSkill, "", function(caster, _, ...)
    local targets = { ... }
    sys_beginCache()
    bl_showSkillName(caster, id)
    for i = 1, #targets do f(caster, targets[i], i) end
    if finish then finish(caster, targets) end
    sys_endCache()
  end)
  local isBrief = staging.isCommon
  bl_setActiveSkillShowLayerFunc(legion, function(caster, _, ...)
    show.play(id, staging, caster, { ... }, isBrief)
    isBrief = true
  end)
end

-- Skills that begin with the battle wait for its first frame, when all legions stand and know their own skills.
function skill.atStart(legion, f) bo_startTimer(legion, "start", 0, 1, f) end

return skill
