-- Infantry and cavalry. A rider opens his attack with a charge, which has a cooldown; a lancer counters it and hits the rider instead.
local rules, words = require("common.rules"), require("common.words")

local GATHER = 8 -- seconds between two charges

return function(legion)
  bl_setNormalAttackDamageFunc(legion, rules.strike)
  if not rules.isRider(legion) then return end

  local isReady = true
  bo_addEventListener(legion, EventType.NormalAttackStart, "", function(rider, target)
    if not isReady then return end
    isReady = false
    bo_startTimer(rider, "gather", GATHER, 1, function() isReady = true end)
    if rules.isLancer(target) then
      bl_push_riderRushLancer(rider, target)
      words.show(words.COUNTER, target)
      sys_playAudio2D("battle_YingJi_once")
      rules.hit(target, rider, 1, rules.NORMAL)
    else
      bl_riderRush(rider, target)
      bl_push(rider, target)
      words.show(words.CHARGE, rider)
      sys_playAudio2D("battle_ChongFeng_once")
      rules.hit(rider, target, 1.5, rules.NORMAL)
    end
  end)
end
