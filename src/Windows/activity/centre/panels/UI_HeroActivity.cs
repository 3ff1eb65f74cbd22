/*
 * Fills title, text and picture from the state of the skill activity when the panel is enabled,
 * leaving them as they were if there is no such state; a click opens the details of the first hero
 * listed, if there is one.
 */
namespace Banners;

/// <summary>Announces the period of better odds for skills, and links to the strongest hero's skills.</summary>
public sealed class UI_HeroActivity : UiComponent
{
    public UIText Title = null!, Desc = null!;
    public TextureLoader icon = null!;

    protected override void Enabled()
    {
        if (GameMgr.inst.playerState.heroActivityStates.GetValueOrDefault(E_g_hero_activity.skill) is not { } activity) return;
        Title.TranslateText = activity.Title;
        Desc.TranslateText = activity.Desc;
        icon.SetPath("UI/Activites/" + activity.BgIcon);
    }

    public void OnClick()
    {
        if (GameMgr.inst.playerState.OnLegionHeros is [var hero, ..])
            UIWindowMgr.open("UI_HeroDetails", new UI_HeroDetails_Data(hero, UI_HeroDetails_Data.HeroDetailsTab.Skill, true));
    }
}
