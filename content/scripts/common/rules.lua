-- Damage and healing formulas. Every battle uses them, so a change here affects all modes.
local words = require("common.words")

local rules = {}

local S, P = StatID, E_g_profession

-- Styles of floating numbers.
rules.NORMAL, rules.SKILL, rules.HEAL = 0, 1, 2

-- Set during a counterattack, which must not trigger another one. Skill files run once for each legion and share no variables.
rules.isAnswering = false

local SPELL = 2 -- attack type

-- Scales damage and fixed bonuses so that an even battle lasts about 90 seconds.
local PACE = 0.32

local INFANTRY, LANCER, RIDER, RANGED, MEDIC = 1, 2, 3, 4, 5
local arm = {
  [P.infantry] = INFANTRY, [P.saboteurs] = INFANTRY,
  [P.lancer] = LANCER, [P.siege] = LANCER, [P.axe] = LANCER,
  [P.rider] = RIDER, [P.elephant] = RIDER, [P.cavalry] = RIDER,
  [P.archer] = RANGED, [P.trebuchet] = RANGED, [P.alchemist] = RANGED,
  [P.medic] = MEDIC,
}

-- Damage bonus by unit type: lancers beat riders, riders beat ranged units and medics, ranged units and infantry beat lancers.
local advantage = {
  [INFANTRY] = { [LANCER] = 0.2 },
  [LANCER] = { [RIDER] = 0.35 },
  [RIDER] = { [RANGED] = 0.3, [MEDIC] = 0.3 },
  [RANGED] = { [LANCER] = 0.2, [INFANTRY] = -0.2 },
  [MEDIC] = {},
}

-- The target's resistance that applies, by the attacker's profession.
local wound = {
  [P.infantry] = S.bleed_resist, [P.saboteurs] = S.poison_resist, [P.axe] = S.bleed_resist,
  [P.lancer] = S.punct_resist, [P.archer] = S.punct_resist, [P.siege] = S.tread_resist, [P.trebuchet] = S.tread_resist,
  [P.rider] = S.tread_resist, [P.elephant] = S.tread_resist, [P.cavalry] = S.tread_resist,
  [P.alchemist] = S.fire_resist, [P.medic] = S.poison_resist,
}

function rules.isRider(legion) return arm[bl_getProf(legion)] == RIDER end
function rules.isLancer(legion) return arm[bl_getProf(legion)] == LANCER end
function rules.isRemote(legion) return not bl_isMelee(legion) end

-- Passive skills' modifiers for damage dealt, damage taken and healing: functions(attacker, target, amount) that return a factor.
local dealing, taking, healing = {}, {}, {}

-- Passive skills' hooks that run after every hit of their legion: functions(attacker, target, damage).
local following, none = {}, {}

local function add(all, legion, f)
  local list = all[legion]
  if not list then
    list = {}
    all[legion] = list
  end
  list[#list + 1] = f
end

local function changed(list, attacker, target, amount)
  if list then
    for i = 1, #list do amount = amount * list[i](attacker, target, amount) end
  end
  return amount
end

function rules.areEnemies(a, b) return bl_getPlayer(a) ~= bl_getPlayer(b) end

function rules.onDealing(legion, f) add(dealing, legion, f) end
function rules.onTaking(legion, f) add(taking, legion, f) end
-- Absorbs a fraction of the damage while holds(attacker, target) is true, and shows the absorbed amount.
function rules.shield(legion, part, holds)
  rules.onTaking(legion, function(attacker, target, amount)
    if not holds(attacker, target) then return 1 end
    if amount * part >= 1 then bl_showShieldText(target, amount * part) end
    return 1 - part
  end)
end

function rules.onHealing(legion, f) add(healing, legion, f) end
function rules.afterHit(legion, f) add(following, legion, f) end

-- A chance in percent that grows with the lead in points: a lead of 200 adds half of 'most'.
local function chance(least, most, points, against)
  local more = points - against
  if more <= 0 then return least end
  return least + most * (more / (more + 200))
end

local function happens(percent) return math_rand() < percent end
rules.happens = happens

local function profession(attacker, target)
  local of = arm[bl_getProf(attacker)]
  local by = of and advantage[of][arm[bl_getProf(target)]]
  if not by then return 1 end
  if by < 0 then return 1 + by end
  by = by + bl_getStat(attacker, S.prof_damage) - bl_getStat(target, S.prof_damage_reduce)
  return by > 0 and 1 + by or 1
end

-- True if the target faces away from the attacker.
local function fromBehind(attacker, target)
  local ax, ay = bo_getPos(attacker)
  local tx, ty = bo_getPos(target)
  local dx, dy = bo_getDir(target)
  return (tx - ax) * dx + (ty - ay) * dy > 0
end

-- Damage for factor times the attack stat, before random spread and critical hits.
function rules.damage(attacker, target, factor)
  local isSpell = bl_getAtkType(attacker) == SPELL
  local atk = bl_getStat(attacker, S.atk) + 1
  local guard = bl_getStat(target, isSpell and S.s_dfn or S.dfn)
  if guard < 0 then guard = 0 end
  guard = guard * (0.9 + bl_getStat(target, S.tong) / 500)
  local amount = atk * (atk / (atk + guard)) * factor * PACE
  amount = amount * (0.9 + bl_getStat(attacker, isSpell and S.zhi or S.wu) / 500) * profession(attacker, target)
  amount = amount * (1 - bl_getStat(target, wound[bl_getProf(attacker)] or S.bleed_resist))
  if bl_isMelee(attacker) and fromBehind(attacker, target) then amount = amount * 1.25 end
  amount = changed(dealing[attacker], attacker, target, amount)
  amount = changed(taking[target], attacker, target, amount)
  local least = amount / 5
  -- Burns and other partial blows get only that part of the fixed bonus.
  local bonus = (bl_getStat(attacker, S.damage) - bl_getStat(target, S.damage_reduce)) * PACE
  amount = amount + (factor < 1 and bonus * factor or bonus)
  return amount > least and amount or least
end

local function announce(attacker, target, amount, isCritical)
  if not bl_isAlive(target) then return end
  local hp, quarter = bl_getHp(target), bl_getStat(target, S.hp_max) / 4
  if hp < quarter and hp + amount >= quarter then
    words.show(words.BADLY_HURT, target)
  elseif amount >= quarter then
    words.show(words.GREAT_DAMAGE, target)
  elseif isCritical and profession(attacker, target) > 1 then
    words.show(words.STRONG_HIT, attacker)
  end
end

-- One hit, with random spread and a chance to be critical. Returns the damage dealt.
function rules.hit(attacker, target, factor, text)
  if not bl_isAlive(target) then return 0 end
  local isCritical = happens(chance(5, 60, bl_getStat(attacker, S.critical) + bl_getStat(attacker, S.yun) / 5, bl_getStat(target, S.critical_resist)))
  local amount = rules.damage(attacker, target, factor) * math_range(0.9, 1.1)
  if isCritical then amount = amount * 1.6 end
  bl_takeDamage(attacker, target, amount, isCritical, text or rules.SKILL)
  announce(attacker, target, amount, isCritical)
  for _, f in ipairs(following[attacker] or none) do f(attacker, target, amount) end
  return amount
end

-- A normal attack: it can be evaded, and it gives the attacker fury. Returns the damage dealt.
function rules.strike(attacker, target, factor)
  if not bl_isAlive(target) then return 0 end
  bl_normalAttackAddFury(attacker)
  if happens(chance(3, 50, bl_getStat(target, S.evade), bl_getStat(attacker, S.evade_resist))) then
    bl_evadeDamage(attacker, target)
    return 0
  end
  return rules.hit(attacker, target, factor or 1, rules.NORMAL)
end

-- The troops restored by healing for factor times the healer's attack stat, before critical healing.
function rules.healing(healer, target, factor)
  local amount = bl_getStat(healer, S.atk) * factor * (0.8 + bl_getStat(healer, S.de) / 300)
  amount = amount + bl_getStat(healer, S.cure_promote) * PACE + bl_getStat(target, S.recover)
  return changed(healing[healer], healer, target, amount)
end

function rules.heal(healer, target, factor)
  if not bl_isAlive(target) then return end
  local amount = rules.healing(healer, target, factor)
  if amount <= 0 then return end
  local isCritical = happens(chance(5, 60, bl_getStat(healer, S.critical), 0))
  bl_takeHeal(healer, target, isCritical and amount * 1.5 or amount, rules.HEAL, isCritical)
end

return rules
