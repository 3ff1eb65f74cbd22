namespace Banners;

/// <summary>Shared resources of the battle UI: sprites, sounds and hero display names.</summary>
public sealed class BattleUITools : UiComponent
{
    /// <summary>The folder of the generals' portraits.</summary>
    public const string Portraits = "UI/HeroPortrait_337424/";

    public Sprite m_SpriteNullHero = null!;

    /// <summary>The camera's button works where the pointer is within this area.</summary>
    public SceneObject CameraDoubleClickRect = null!;

    /// <summary>Round hero icons.</summary>
    public SpriteSet HeroIcon_RoundDB = null!;

    /// <summary>The three animation frames of each callout text.</summary>
    public List<Sprite> TuJi = [], YingJi = [], DaDaJi = [], ZhongChuang = [], QiShe = [], DaShangHai = [], QiangJi = [];

    public SoundClip sound_drum = null!;

    /// <summary>Battle cries; the last entry is the horses.</summary>
    public List<SoundClip> sound_armyCharges = [];

    /// <summary>Frames drawn since the battle's scene was made.</summary>
    public uint frame { get; private set; }

    public static BattleUITools? inst => Client.Current.Find<BattleUITools>() is { IsDestroyed: false } found ? found : null;

    protected override void Created() => World.Client.Set(this);

    protected override void Destroyed()
    {
        if (World.Client.Find<BattleUITools>() == this) World.Client.Set<BattleUITools>(null);
    }

    protected override void Update() => frame++;

    /// <summary>The battle's legion row that overrides this legion's name or portrait.</summary>
    public static g_battle_legions? findRow(cs_battle_legion_info info, ushort legionsId) =>
        legionsId == 0
            ? null
            : GameMgr.inst.g_battle_legions_k.Values.FirstOrDefault(l => l.id == legionsId && l.pos == info.line + info.line_row * BattleField.LINE_NUM);

    public static string GetHeroFullName(cs_battle_legion_info info, ushort legionsId) =>
        findRow(info, legionsId) is { hero_name: not "" } row ? Localization.findLocText(row.hero_name) : StringUtil.GetHeroFullName((ushort)info.template_id);

    public static string GetHeroIcon(cs_battle_legion_info info, ushort legionsId) =>
        findRow(info, legionsId) is { hero_icon: not "" } row ? row.hero_icon : GameMgr.inst.g_hero_k[(ushort)info.template_id].icon;

    public IEnumerator<Wait> loadHeroPortrait_337424_sprite(string name, Action<Sprite?> callback)
    {
        var loading = World.Assets.LoadAsync<Sprite>(Portraits + name);
        yield return Wait.For(loading);
        callback(loading.Asset);
    }
}
