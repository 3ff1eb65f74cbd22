-- Lead-in skill: buffs the army at battle start, without a cast.
return require("skill.inspire")
