local rules, words = require("common.rules"), require("common.words")

return function(_, _, legion, _, _, _, _, chance, _, _, _, strength)
  sys_loadVFX("shockwave")
  bo_addEventListener(legion, EventType.NormalAttack, "", function(attacker, target)
    if not rules.areEnemies(attacker, target) or not rules.happens(chance * 100) or not bl_isAlive(target) then return end
    words.show(words.HEAVY_BLOW, attacker)
    bl_clustersAddVFX(attacker, "shockwave", 0.7, "b", true, "hero")
    bl_push(attacker, target)
    rules.hit(attacker, target, strength)
  end)
end
