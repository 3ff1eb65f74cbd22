-- How an active skill is staged: the caster strikes his pose, the view turns to his targets, the skill meets them, and the
-- numbers that its logic held back appear.
local show = {}

local NAME = "skill"

local function act(action, ...) dlg_addAction(NAME, action, ...) end

-- What flies or bursts, by the skill's kind. Whatever a skill shows is loaded when its script starts.
show.BLOW = { burst = "xiaobing_daoguang", shake = 0.6 }
show.SHOT = { shot = "proj_arrow", burst = "attacked", arc = 30, shake = 0.3 }
show.FIRE = { shot = "proj_fangshi", burst = "attacked", arc = 20, shake = 0.8 }
show.CRASH = { burst = "chenyan", shake = 1 }
show.HEAL = { shot = "proj_yisheng", burst = "xiaobing_yanwu", arc = 10 }
show.CALL = { burst = "xiaobing_yanwu" }

function show.load(kind)
  if kind.shot then sys_loadVFX(kind.shot) end
  sys_loadVFX(kind.burst)
end

function show.play(kind, caster, targets)
  dlg_create(NAME, "0.5", "0.3")
  act("cam_fade_in", 0.5, 0.2)
  act("cam_move_to_legion", caster, 45, 0.2)
  act("bl_hero_play_action", caster, "attack", "false")
  act("wait", 0.45)
  act("cam_move_to_targets_center", 70, 0.25)
  if kind.shot then
    for _, target in ipairs(targets) do act("create_proj_to_bl", kind.shot, caster, target, 0.4, kind.arc, "true", "") end
    act("wait", 0.4)
  else
    act("wait", 0.2)
  end
  for _, target in ipairs(targets) do act("bl_add_vfx", target, kind.burst, 1, 0, "false", "all", "") end
  if kind.shake then act("cam_shake", kind.shake, 0.3) end
  act("playOneCache")
  act("wait", 0.6)
  act("cam_fade_out", 0.2)
  dlg_start(NAME, true)
end

return show
