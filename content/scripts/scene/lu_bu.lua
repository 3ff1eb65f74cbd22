local reinforcements, talk, fate = require("scene.reinforcements"), require("common.talk"), require("common.fate")

return function()
  reinforcements()
  fate.escapes(55002, "15002")
  talk(55002, "15002", { "battle_talk_lu_bu_1", "battle_talk_lu_bu_2", "battle_talk_lu_bu_3", "battle_talk_lu_bu_4" })
end
