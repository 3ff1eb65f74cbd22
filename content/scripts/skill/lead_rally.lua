-- Advice from the tent: nothing to cast, the army profits as the battle begins.
return require("skill.inspire")
