-- Shared by all active skills. Their logic runs in the frame of the cast; the visible results are deferred to the skill's cutscene.
local show = require("common.show")

local skill = {}

-- f(caster, target, i) is called for each target, then finish(caster, targets) once.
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

-- Skills that trigger at battle start wait for the first frame, when all legions and their skills exist.
function skill.atStart(legion, f) bo_startTimer(legion, "start", 0, 1, f) end

return skill
