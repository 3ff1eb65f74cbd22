-- Dialogue between the enemy general and the player before the armies meet. A tap advances it.
local NAME = "talk"

-- Field depth beyond which a general stands behind the front row. The camera then goes between the rows, or the front row's banner would hide him.
local SECOND_ROW = 70

local function act(action, ...) dlg_addAction(NAME, action, ...) end

-- lines: text keys, alternating between the enemy and the player.
return function(id, portrait, lines)
  local general = bp_findLegionById(false, id)
  if general == 0 then return end
  local _, y = bo_getPos(general)
  dlg_create(NAME, "0.2", "0.6")
  act("cam_move_to_legion", general, y > SECOND_ROW and 32 or 47, 0.8)
  act("cam_set_axis", 9, 0, 0, 0.8, "Fast")
  act("wait", 0.6)
  act("bl_hero_play_action", general, "attack", "false")
  for i, line in ipairs(lines) do
    if i % 2 == 1 then
      act("card_show", "false", portrait, "hero_name_" .. id)
    else
      act("card_show", "true", "_player_", "battle_talk_player")
      -- The player's answer plays the hit effect on the enemy's card.
      act("hit_card_anim", "false")
    end
    act("text_show", "false", line)
    act("wait_input")
  end
  act("text_hide")
  act("card_hide", "true")
  act("card_hide", "false")
  dlg_start(NAME, true)
end
