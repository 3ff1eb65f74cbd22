-- Full-screen card animations for the enemy general: wounded, slain or retreating.
local NAME, SECONDS = "fate", 2

-- The result with which the attacker wins, who is the player in the story.
local VICTORY = 1

local function card(animation, portrait)
  dlg_create(NAME, "0", "0.25")
  dlg_addAction(NAME, "play_card_anim", animation, portrait)
  dlg_addAction(NAME, "wait", SECONDS)
  dlg_start(NAME, true)
end

local fate = {}

-- The card appears when the player wins. He may have beaten the general in a battle that he loses, too.
local function atDefeat(general, animation, portrait)
  if general == 0 then return end
  sys_addEventListener(EventType.BattleResult, NAME, function(result)
    if result == VICTORY and not bl_isAlive(general) then card(animation, portrait) end
  end)
end

function fate.slain(id, portrait) atDefeat(bp_findLegionById(false, id), "zhansha", portrait) end

-- He is shown wounded at half of his troops, and retreats at the end.
function fate.escapes(id, portrait)
  local general = bp_findLegionById(false, id)
  if general == 0 then return end
  atDefeat(general, "chetui", portrait)
  bo_addEventListener(general, EventType.Damage, NAME, function()
    if bl_getHp(general) > bl_getStat(general, StatID.hp_max) / 2 then return end
    bo_removeEventListener(general, EventType.Damage, NAME)
    bo_startTimer(general, NAME, 0, 1, function() card("zhongshang", portrait) end)
  end)
end

return fate
