/*
 * Fills a hero's large card from his state and can turn the card into a button. Initialize hands
 * the hero to HeroInfo, which follows his changes if asked to; the portrait, frame, title and
 * flashing are set only by the call itself, so it must be repeated to renew them.
 */
namespace Banners;

/// <summary>A hero's large card: portrait, rarity frame and information panel.</summary>
public sealed class UI_HeroCard : UiComponent
{
    public const string Portraits = "UI/HeroPortrait_7201013/";

    public UI_HeroInfo HeroInfo = null!;
    public UI_HeroCardEffect CardEffect = null!;
    public TextureLoader icon = null!, border = null!;
    public SceneObject? TitleNamePanel;
    public UIText? TitleName;

    /// <summary>For the reward windows. Nothing reads it.</summary>
    public SceneObject? lootAnimation;

    public void Initialize(HeroState h, bool listen, bool showEffect)
    {
        HeroInfo.Initialize(h, listen);
        if (showEffect) CardEffect.Initialize(h.rarity);
        else CardEffect.HideEffect();
        icon.SetPath(Portraits + h.heroStat.icon);
        border.SetPath($"{Portraits}general_cardframe_{h.rarityStat.color}");
        string title = h.heroStat.title_name;
        // Without a title the label keeps its old text, and only hiding the panel keeps that from
        // view.
        if (TitleNamePanel is { } panel) panel.IsActive = title != "";
        if (title != "" && TitleName is { } label) label.TranslateText = title;
    }

    /// <summary>Makes the whole card a button.</summary>
    public void AddClick(Action click)
    {
        Object.GetOrAdd<TouchArea>();
        Object.GetOrAdd<UIComButton>();
        // The components are reused on a second call, but the handler is added again, so call this
        // once per card.
        Object.GetOrAdd<PointerSignals>().Click.Add(_ => click());
    }
}
