-- Timed buffs and debuffs. Each stat has one state slot, so the same type never stacks on a legion: the stronger one counts, and weaker ones run on unseen.
local rules = require("common.rules")

local states = {}

states.FOREVER = 100000

local S, B = StatID, BattleStateID

local slots = {
  [S.atk] = { B.wu, "battle_state_atk" },
  [S.dfn] = { B.tong, "battle_state_dfn" },
  [S.s_dfn] = { B.zhi, "battle_state_s_dfn" },
  [S.move_speed] = { B.yun, "battle_state_move_speed" },
  [S.recover] = { B.de, "battle_state_recover" },
}

local names = 0

-- By legion and stat: all states of one kind that run in the slot, and which of them counts.
local running = {}

-- The latest counts among equals.
local function strongest(all)
  local best
  for _, state in ipairs(all) do
    if not best or state.part >= best.part then best = state end
  end
  return best
end

-- isResumed: the state has run unseen until a stronger one ended, so it is not announced as new.
local function apply(legion, stat, all, isResumed)
  local state = strongest(all)
  if state == all.counts then return end
  all.counts = state
  if not state then return end
  local slot = slots[stat]
  local add, text = bl_addBuff, slot[2] .. "_up"
  if all.isHarm then add, text = bl_addDebuff, slot[2] .. "_down" end
  if isResumed then text = "" end
  add(legion, slot[1], text, state.part * 100, state.name, states.FOREVER, stat, state.amount, "", nil, "", false, "all", "b")
end

-- part: how strong it is, as a fraction.
local function change(legion, stat, amount, seconds, part)
  names = names + 1
  local isHarm = amount < 0
  local state = { name = "state" .. names, amount = amount, part = isHarm and -part or part }
  local slotted = running[legion] or {}
  running[legion] = slotted
  -- The other kind ends all that ran in the slot.
  if not slotted[stat] or slotted[stat].isHarm ~= isHarm then slotted[stat] = { isHarm = isHarm } end
  local all = slotted[stat]
  table.insert(all, state)
  apply(legion, stat, all)
  bo_startTimer(legion, state.name, seconds, 1, function()
    for i, other in ipairs(all) do
      if other == state then table.remove(all, i) end
    end
    if slotted[stat] ~= all or all.counts ~= state then return end
    local remove = isHarm and bl_removeDebuff or bl_removeBuff
    remove(legion, state.name)
    apply(legion, stat, all, true)
  end)
end

-- Changes a stat by a fraction of its base value for some seconds. A negative fraction is a debuff.
function states.change(legion, stat, part, seconds)
  if not bl_isAlive(legion) then return end
  change(legion, stat, bl_getStatBase(legion, stat) * part, seconds, part)
end

-- Each healing restores more, by a fraction of the healer's attack.
function states.nurse(healer, target, part, seconds)
  if not bl_isAlive(target) then return end
  change(target, S.recover, bl_getStat(healer, S.atk) * part, seconds, part)
end

-- Buffs the attack of a whole side.
function states.rally(player, part, seconds)
  bp_legionsForeach(player, function(friend) states.change(friend, S.atk, part, seconds) end)
end

-- Changes a stat by a fixed amount. Reusing a name on the same legion restarts the modifier instead of stacking.
function states.boost(legion, stat, amount, seconds, name)
  bl_resetStatMod(legion, name, stat, 0, 0)
  bl_setStatMod(legion, stat, amount, seconds, name)
end

-- By legion: all fires that burn it.
local fires = {}

-- Damage every second, fixed by the attacker's current stats. Burns don't stack: the hottest one counts, and the others burn on unseen.
function states.burn(attacker, target, factor, seconds)
  if not bl_isAlive(target) then return end
  local amount = rules.damage(attacker, target, factor) * (1 - bl_getStat(target, S.fire_resist))
  local all = fires[target] or {}
  table.insert(all, { attacker = attacker, amount = amount, left = seconds })
  if fires[target] then return end
  fires[target] = all
  bo_startTimer(target, "burn", 1, 0, function(burning)
    local hottest
    for i = #all, 1, -1 do
      local fire = all[i]
      if not hottest or fire.amount > hottest.amount then hottest = fire end
      fire.left = fire.left - 1
      if fire.left < 1 then table.remove(all, i) end
    end
    if #all == 0 then
      fires[burning] = nil
      bo_cancelTimer(burning, "burn")
    end
    bl_takeDamage(hottest.attacker, burning, hottest.amount, false, rules.SKILL)
  end)
end

-- Spreads one healing over some seconds, the first part at once. A new one replaces the old.
function states.mend(healer, target, factor, seconds)
  if not bl_isAlive(target) then return end
  local amount, left = rules.healing(healer, target, factor) / seconds, seconds
  local function restore(mended)
    left = left - 1
    bl_takeHeal(bl_isAlive(healer) and healer or mended, mended, amount, rules.HEAL, false)
    if left < 1 then bl_removeIcon(mended, "cxzl") end
  end
  bo_cancelTimer(target, "mend")
  bl_addIcon(target, "cxzl")
  restore(target)
  bo_startTimer(target, "mend", 1, seconds - 1, restore)
end

local charmed = {}

-- The target can't fight for some seconds.
function states.charm(target, seconds)
  if not bl_isAlive(target) then return end
  local charm = {}
  local function fade()
    -- A newer charm has replaced it.
    if charmed[target] ~= charm then return end
    charmed[target] = nil
    bl_removeIcon(target, "yh")
  end
  charmed[target] = charm
  bl_addIcon(target, "yh")
  if bl_dance(target, seconds, fade) then
    bl_setActiveSkillClosedTimer(target, seconds)
  else
    fade()
  end
end

-- Removes burns and all other harmful states.
function states.clear(legion)
  bo_cancelTimer(legion, "burn")
  fires[legion] = nil
  for stat, all in pairs(running[legion] or {}) do
    if all.isHarm then running[legion][stat] = nil end
  end
  bl_removeHarmfulStates(legion)
  -- A charm or a taunt can only be ended by one that lasts no time.
  if charmed[legion] then bl_dance(legion, 0) end
  local provoker = bl_getProvoker(legion)
  if provoker ~= 0 and bl_isAlive(provoker) then bl_provoke(provoker, legion, 0) end
end

return states
