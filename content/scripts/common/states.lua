-- Changes that last for a while. Each kind has its slot, so the same kind never adds up on one legion; the rarer skill wins.
local rules = require("common.rules")

local states = {}

local S, B = StatID, BattleStateID

local slots = {
  [S.atk] = { B.wu, "battle_state_atk" },
  [S.dfn] = { B.tong, "battle_state_dfn" },
  [S.s_dfn] = { B.zhi, "battle_state_s_dfn" },
  [S.move_speed] = { B.yun, "battle_state_move_speed" },
}

local names = 0

-- Raises (or lowers, below 0) a stat by a part of its base for some seconds.
function states.change(legion, stat, part, seconds, rarity)
  if not bl_isAlive(legion) then return end
  names = names + 1
  local slot = slots[stat]
  local add, text = bl_addBuff, slot[2] .. "_up"
  if part < 0 then add, text = bl_addDebuff, slot[2] .. "_down" end
  add(legion, slot[1], text, rarity, "state" .. names, seconds, stat, bl_getStatBase(legion, stat) * part, "", nil, "", false, "all", "b")
end

-- The attack of a whole side.
function states.rally(player, part, seconds, rarity)
  bp_legionsForeach(player, function(friend) states.change(friend, S.atk, part, seconds, rarity) end)
end

-- Changes a stat by an amount. The same name on the same legion begins anew instead of adding up.
function states.boost(legion, stat, amount, seconds, name)
  bl_resetStatMod(legion, name, stat, 0, 0)
  bl_setStatMod(legion, stat, amount, seconds, name)
end

states.FOREVER = 100000

local fires = {}

-- Damage every second, as strong as the attacker is now, however he fares afterwards. Of two fires the stronger burns.
function states.burn(attacker, target, factor, seconds)
  if not bl_isAlive(target) then return end
  local fire = { amount = rules.damage(attacker, target, factor) * (1 - bl_getStat(target, S.fire_resist)), left = seconds }
  local old = fires[target]
  if old and old.left > 0 and old.amount > fire.amount then return end
  fires[target] = fire
  bo_cancelTimer(target, "burn")
  bo_startTimer(target, "burn", 1, seconds, function(burning)
    fire.left = fire.left - 1
    bl_takeDamage(attacker, burning, fire.amount, false, rules.SKILL)
  end)
end

-- Puts out fires and ends whatever else harms.
function states.clear(legion)
  bo_cancelTimer(legion, "burn")
  fires[legion] = nil
  bl_removeHarmfulStates(legion)
end

return states
