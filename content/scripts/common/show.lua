-- Building blocks for the cutscenes of active skills. All start alike: the field darkens, the camera moves to the caster and the skill's Chinese
-- character appears above him. The skill's own script follows (scripts/show/ID), then the deferred damage numbers and states.
-- A legion gets the full cutscene once per battle. Later casts, and all casts of common soldiers, play a short version without camera moves.
local show = {}

local NAME = "skill"

-- Duration factor: 1 in a full cutscene, less in the short version.
local pace = 1

local function act(action, ...) dlg_addAction(NAME, action, ...) end

-- Camera distance per field unit visible from top to bottom.
local LENS = 1.38

function show.wait(seconds) act("wait", seconds * pace) end
function show.pose(legion, clip) act("bl_hero_play_action", legion, clip, "false") end

-- Aims the camera at a legion. distance: field units visible from top to bottom; tilt: degrees downwards.
function show.look(legion, distance, tilt, seconds)
  if pace < 1 then return end
  act("cam_move_to_legion", legion, distance * LENS, seconds)
  act("cam_set_axis", tilt, 0, 0, seconds, "Fast")
end

-- Frames all the given legions.
function show.overlook(legions, tilt, seconds)
  if pace < 1 then return end
  local x1, y1, x2, y2 = 1000, 1000, -1000, -1000
  for _, legion in ipairs(legions) do
    local x, y = bo_getPos(legion)
    if x < x1 then x1 = x end
    if x > x2 then x2 = x end
    if y < y1 then y1 = y end
    if y > y2 then y2 = y end
  end
  local wide, deep = (x2 - x1) * 0.66 + 48, (y2 - y1) * 0.7 + 50
  act("cam_move_to", (x1 + x2) / 2, (y1 + y2) / 2 - 4, (wide > deep and wide or deep) * LENS, seconds)
  act("cam_set_axis", tilt, 0, 0, seconds, "Fast")
end

-- Plays an effect on a legion's hero, on its soldiers or on both.
function show.on(effect, legion, seconds, who) act("bl_add_vfx", legion, effect, seconds or 1, 0, "false", who or "hero", "") end

-- One large slash on the hero and small ones on his soldiers.
function show.cut(colour, legion)
  show.on("blade_" .. colour, legion, 0.8)
  show.on("cut_" .. colour, legion, 0.9, "soldier")
end

-- Plays an effect on the ground at the legion, or 'ahead' units in front of it.
function show.ground(effect, legion, seconds, ahead)
  local x, y = bo_getPos(legion)
  local dx, dy = bo_getDir(legion)
  ahead = ahead or 0
  act("create_vfx", effect, x + dx * ahead, y + dy * ahead, dx, dy, 0, seconds or 1)
end

function show.fly(effect, from, to, seconds, arc, label)
  act("create_proj_to_bl", effect, from, to, seconds * pace, arc or 0, "true", label or "")
end

-- The camera follows the projectile with this label.
function show.follow(label)
  if pace == 1 then act("cam_follow_lable", label) end
end

-- The camera chases the projectile from behind.
function show.ride(label, tilt, distance)
  if pace == 1 then act("cam_follow_lable_new", label, tilt, 0, distance) end
end

-- The camera stays in place and turns to track the projectile.
function show.watch(label)
  if pace == 1 then act("cam_look_at_lable", label) end
end

-- Moves the camera to the centre of the skill's targets.
function show.lookAtTargets(distance, seconds)
  if pace == 1 then act("cam_move_to_targets_center", distance, seconds) end
end

-- Rolls the camera.
function show.roll(degrees, seconds)
  if pace == 1 then act("cam_setting", "Axis", "Rotation", "null", 0, degrees, seconds) end
end

-- Shakes the camera vertically.
function show.quake(strength, seconds) act("cam_shake_tween", seconds, 0, strength * pace, 0, 14, 20, "false", "true") end

function show.face(legion, target) act("bl_look_at_bl", legion, target, "hero") end

-- Each soldier cluster shoots at one of the enemy's clusters.
function show.volley(effect, from, to, seconds) act("bl_clusters_create_proj", from, to, effect, seconds * pace, 0, "all") end

local spots = { { 0, 4 }, { -13, 9 }, { 12, 11 }, { -6, 18 }, { 7, 1 }, { 17, 4 }, { -18, 2 }, { 3, 14 } }

-- Drops 'count' projectiles among a legion's soldiers, who stand behind the hero.
function show.rain(effect, legion, count, seconds)
  local x, y = bo_getPos(legion)
  local dx, dy = bo_getDir(legion)
  for i = 1, count do
    local side, back = spots[i][1], spots[i][2]
    local tx, ty = x + dy * side - dx * back, y - dx * side - dy * back
    act("create_proj", effect, tx - 14, 46 + i * 5, ty - 10, tx, 0.5, ty, (seconds + i * 0.04) * pace, 0, "true", "")
  end
end

-- Knocks a fraction of a legion's soldiers away, optionally as a wave that takes 'seconds'.
function show.throw(legion, share, seconds) act("bl_radius_clusters_die", legion, 30, share, "true", seconds or 0) end

-- Sends an effect forward from a legion; it knocks down the enemy soldiers in its path.
function show.sweep(effect, legion, length, seconds, radius)
  local x, y = bo_getPos(legion)
  local dx, dy = bo_getDir(legion)
  local tx, ty = x + dx * length, y + dy * length
  seconds = seconds * pace
  act("create_proj", effect, x, 0, y, tx, 0, ty, seconds, 0, "false", "sweep")
  act("bp_move_collision_die", tostring(not bl_getPlayer(legion)), x, y, tx, ty, seconds, radius or 7, "start")
end

function show.shake(strength, seconds) act("cam_shake", strength * pace, seconds or 0.35) end
function show.sound(name) act("play_audio2D", "skill_" .. name) end

-- A staging is a table: effects (to preload), sound, play(caster, targets) and isCommon (always use the short version).
function show.load(id, staging)
  sys_loadVFX("mark_" .. id)
  for _, effect in ipairs(staging.effects) do sys_loadVFX(effect) end
  sys_loadAudio2D("skill_cast")
  sys_loadAudio2D("skill_" .. staging.sound)
end

local function open(id, caster)
  if pace < 1 then
    dlg_create(NAME, "0.1", "0.25")
  else
    dlg_create(NAME, "0.4", "0.3")
    act("cam_fade_in", 0.55, 0.2)
    local x, y = bo_getPos(caster)
    local dx, dy = bo_getDir(caster)
    act("cam_move_to", x + dx * 9, y + dy * 9, 42 * LENS, 0.22)
    act("cam_set_axis", 13, 0, 0, 0.22, "Fast")
    act("bl_show_ui_skill_tips", caster, 0)
  end
  show.pose(caster, "attack")
  show.on("mark_" .. id, caster, 1.1)
  show.sound("cast")
  show.wait(0.6)
end

function show.play(id, staging, caster, targets, isBrief)
  pace = isBrief and 0.35 or 1
  open(id, caster)
  show.sound(staging.sound)
  staging.play(caster, targets)
  act("playOneCache")
  show.wait(0.5)
  if not isBrief then act("cam_fade_out", 0.25) end
  dlg_start(NAME, true)
end

return show
