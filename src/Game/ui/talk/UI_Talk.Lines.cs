/*
 * Puts one g_talk row on the screen, as a speaker with text or as a card animation. SetTalkInfo
 * starts the voice and then branches. A row with anim_name goes to PlayCard, which hides the
 * normal dialogue and calls next when the card ends. Any other row lights up the speaker's
 * portrait, dims the opposite one and writes the text, after DoContentSpecialKey has filled in its
 * placeholders. isTwoTalk_ selects the layout for one or two speakers, and TurnTo arranges only
 * the latter.
 */
using System.Text.RegularExpressions;

namespace Banners;

/// <summary>Displays a dialogue line: speaker, side and text.</summary>
public sealed partial class UI_Talk
{
    const string Portraits = "UI/HeroPortrait_337424/";

    static readonly Color silent_ = Color.Hex("#6F6F6F");

    public Animator m_LeftAnim = null!, m_RightAnim = null!;
    public TextureLoader m_LeftIcon = null!, m_RightIcon = null!;
    public SceneObject m_OneTalkBg = null!, m_OneTalkArrow = null!;
    public UIText m_OneHeroName = null!, m_OneTalkContent = null!, m_TwoTalkContent = null!, m_TwoLeftHeroName = null!, m_TwoRightHeroName = null!;
    public Rect m_TwoTalkBg = null!, m_TwoTalkArrow = null!;
    public SceneObject m_TwoLeftGo = null!, m_TwoRightGo = null!;
    public List<SceneObject> m_TwoGo = [];

    /// <summary>The flash when a speaker is hit.</summary>
    public List<Image> m_AnimEffects = [];

    /// <summary>Plays a general's card animation instead of a line of text.</summary>
    public UI_BattleDlgCardActionMgr m_BDCAM = null!;

    /// <summary>A card is playing.</summary>
    bool isNeedWait_;

    /// <summary>
    /// Matches player_ followed by letters, an optional underscore and an optional digit, all in
    /// braces, such as {player_name} or {player_address_1}. Group 1 is the key without the braces.
    /// </summary>
    [GeneratedRegex(@"\{(player_[a-zA-Z]*_?\d?)\}")]
    static partial Regex SpecialKeyRegex { get; }

    UIText TalkContent => isTwoTalk_ ? m_TwoTalkContent : m_OneTalkContent;

    public void HideAnimEffects()
    {
        foreach (var effect in m_AnimEffects) effect.Color = effect.Color.WithAlpha(0);
    }

    /// <summary>A line without a name is the player's.</summary>
    public void SetTalkInfo(g_talk t)
    {
        // Clears a flash left over from the previous line before a new hit can start one.
        HideAnimEffects();
        PlayVoice(t.sound);
        if (t.anim_name != "")
        {
            PlayCard(t.anim_name, Portraits + (t.portrait != "" ? t.portrait : Player.playerInfo.icon));
            return;
        }
        bool isLeft = t.isLeft == 1;
        var (anim, icon, other) = isLeft ? (m_LeftAnim, m_LeftIcon, m_RightIcon) : (m_RightAnim, m_RightIcon, m_LeftIcon);
        anim.Object.IsActive = true;
        if (t.hitHero_whenStart != 0)
        {
            anim.IsEnabled = true;
            anim.Play(anim.State);
        }
        TalkContent.PlainText = DoContentSpecialKey(t.content);
        var name = !isTwoTalk_ ? m_OneHeroName : isLeft ? m_TwoLeftHeroName : m_TwoRightHeroName;
        name.Object.Parent!.IsActive = true;
        // A name in the row is a localization key, while the player's own name is written as it
        // is; a player still without a name gets a translated substitute.
        if (t.name != "") name.TranslateText = t.name;
        else if (Player.playerInfo.name != "") name.PlainText = Player.playerInfo.name;
        else name.TranslateText = "ui_talk_nameless";
        // A fade still running would overwrite the grey, so it is stopped first.
        other.GraphicComp.StopTweens();
        other.GraphicComp.Color = other.ColorTo = silent_;
        // The loader fades in only a new portrait; one who speaks again must turn white at once.
        icon.GraphicComp.Color = icon.ColorTo = Color.White;
        // The portrait follows the same order as the name: the row's own, then the player's icon,
        // then "nobody".
        icon.SetPath(Portraits + (t.name != "" ? t.portrait : Player.playerInfo.name != "" ? Player.playerInfo.icon : "nobody"));
        if (isTwoTalk_) TurnTo(isLeft);
    }

    void PlayCard(string type, string portrait)
    {
        isNeedWait_ = true;
        // Only the first child is hidden, not Object itself, because the card is copied under
        // Object and would vanish with it.
        Object.Children[0].IsActive = false;
        var card = m_BDCAM.Copy(Object, isActive: true);
        card.OnOpen(new()
        {
            type = type,
            texture = World.Assets.Find<Texture>(portrait),
            action = () =>
            {
                Object.Children[0].IsActive = true;
                card.Object.Destroy();
                // Cleared before next, which may start another card at once; clearing it
                // afterwards would erase that card's wait.
                isNeedWait_ = false;
                next();
            },
        });
    }

    void TurnTo(bool isLeft)
    {
        m_TwoLeftGo.IsActive = isLeft;
        m_TwoRightGo.IsActive = !isLeft;
        // One background serves both sides: half a turn about the vertical axis mirrors it for the
        // right speaker, and the arrow and the text get their own offset for each side.
        m_TwoTalkBg.Object.LocalAngles = new(0, isLeft ? 0 : 180, 0);
        m_TwoTalkBg.AnchoredPosition = new(isLeft ? 65 : 18, 10);
        m_TwoTalkBg.Size = new(697, 173);
        m_TwoTalkArrow.AnchoredPosition = new(isLeft ? -194 : -282, 30);
        m_TwoTalkContent.Rect.AnchoredPosition = new(isLeft ? 625 : 547, -240);
    }

    void PlayVoice(string path)
    {
        // The voice is optional: with sound switched off, an empty path or no clip found, the line
        // appears without it.
        if (!isNeedPlaySound_ || path == "" || World.Assets.Find<SoundClip>(path) is not { } voice) return;
        var source = new SceneObject("AudioSource", Object).Add<SoundSource>();
        (source.Near, source.Far) = (50, 200);
        source.Play(voice);
    }

    /// <summary>Substitutes the player's name and gendered form of address.</summary>
    public static string DoContentSpecialKey(string content)
    {
        // With gender 0, {player_address_1} is looked up as player_address_1_male; any other
        // gender gives the _female key.
        string suffix = Player.playerInfo.gender == 0 ? "_male" : "_female";
        // Localized first, so that placeholders inside the translation are replaced. An unknown
        // key stays as it was, braces included, because match.Value is the whole match.
        return SpecialKeyRegex.Replace(StringUtil.ToLocal(content), match => match.Groups[1].Value switch
        {
            "player_name" => Player.playerInfo.name,
            var key when key.StartsWith("player_address", StringComparison.Ordinal) => StringUtil.ToLocal(key + suffix),
            _ => match.Value,
        });
    }
}
