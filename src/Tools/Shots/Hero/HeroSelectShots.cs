/*
 * Opens the hero picker with different options, and the settings box for automatic picking. Apart
 * from the two heroes taken from the model, the variants differ just in the options they pass.
 */
namespace Banners.Tools;

static class HeroSelectShots
{
    [Shot("UI_HeroSelect")]
    static void One(Playtest game) => game.Open("UI_HeroSelect", new UI_HeroSelect.SelectOptions(SeMode.SingleSelect) { ShowLeaveLegion = true });

    /// <summary>All heroes are in the formation.</summary>
    [Shot("UI_HeroSelect-none")]
    static void Nobody(Playtest game) =>
        game.Open("UI_HeroSelect", new UI_HeroSelect.SelectOptions(SeMode.SingleSelect) { Filter = _ => false, EmptyTips = "ui_heroselect_none_formation" });

    /// <summary>
    /// Two normal heroes start out selected, if the player has that many, which leaves room for
    /// three more under the limit of five.
    /// </summary>
    [Shot("UI_HeroSelect-several")]
    static void Several(Playtest game) => game.Open("UI_HeroSelect", new UI_HeroSelect.SelectOptions(SeMode.MultipleSelect)
    {
        MaxSelectNum = 5,
        AlreadySelectedHeros = [.. game.Model.heroStates.Values.Where(hero => hero.isNormal).TakeLast(2)],
    });

    [Shot("UI_PickBox")]
    static void AutoPickSettings(Playtest game)
    {
        // Goes through the game's own helper instead of game.Open, so it settles explicitly before
        // the picture.
        SettingUtil.OpenAutoChoiceSettings(SettingUtil.HeroPromote_AutoChoice, 1, 5, true, "ui_autoChoice_hero_hasEducate", false);
        game.Settle();
    }
}
