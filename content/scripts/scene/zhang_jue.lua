local reinforcements, talk = require("scene.reinforcements"), require("common.talk")

return function()
  reinforcements()
  talk(50015, "652", { "battle_talk_zhang_jue_1", "battle_talk_zhang_jue_2", "battle_talk_zhang_jue_3" })
end
