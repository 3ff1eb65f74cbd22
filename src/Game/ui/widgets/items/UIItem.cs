namespace Banners;

/// <summary>The item cell, for any reward or cost. Windows fill it with an Init method; those that take player-owned state keep it updated.</summary>
public sealed class UIItem : UIItemBase, IPointerClick, IPointerDown, IPointerUp, IGoCacher
{
    /// <summary>The cell's pool; None for rarely used layouts.</summary>
    public GOCacheType cacheType;

    readonly Dictionary<E_g_reward_type, UIItemInitializerBase> typeObjects = [];
    UIItemInitializerBase? currentInitliazer;

    UIItemInitializerBase? MakeInitializer(E_g_reward_type type) => type switch
    {
        E_g_reward_type.item => Object.Add<UIItem_Items>(),
        E_g_reward_type.hero => Object.Add<UIItem_Heros>(),
        E_g_reward_type.resource => Object.Add<UIItem_Resource>(),
        E_g_reward_type.player_exp => Object.Add<UIItem_PlayerExp>(),
        E_g_reward_type.hero_equip => Object.Add<UIItem_HeroEquip>(),
        E_g_reward_type.hero_magic_weapon => Object.Add<UIItem_HeroTreasure>(),
        E_g_reward_type.mount => Object.Add<UIItem_Mount>(),
        _ => null,
    };

    public void Initialize(ItemInitData data)
    {
        if (!typeObjects.TryGetValue(data.Type, out var next) && MakeInitializer(data.Type) is { } made) typeObjects[data.Type] = next = made;
        if (currentInitliazer is { } former && former != next) former.Release();
        currentInitliazer = next;
        if (next is { } initializer)
        {
            initializer.Initialize(data);
            return;
        }
        Display.ResetToDefault();
        Log.Warning($"{Name}: a cell can't show {data.Type} {data.Id}.");
    }

    void Listen(ItemInitData data)
    {
        Setting.Listen = true;
        Initialize(data);
    }

    public void InitByReward(E_g_reward_type type, ushort id, uint count = 0) => Initialize(new(type, id, count));
    public void InitByReward(byte type, ushort id, uint count) => Initialize(new(type, id, count));
    public void InitByReward(E_g_reward_type type, ushort id, uint count, bool hideCount) => Initialize(new(type, id, count, 0, hideCount));
    public void InitByReward(E_g_reward_type type, ushort id, uint count, uint needCount) => Initialize(new(type, id, count, needCount));
    public void InitByReward(ListingRwd reward) => Initialize(new(reward));

    public void InitByItem(ushort id, uint count = 0) => Initialize(new(E_g_reward_type.item, id, count));
    public void InitByItem(cs_item item) => InitByItem(item.id, item.count);
    public void InitByItem(ItemState state) => Listen(new(E_g_reward_type.item, state.id, state.count));

    public void InitByItem(ItemNeed need)
    {
        if (need.state is { } state) Listen(new(E_g_reward_type.item, state.id, state.count, need.needCount));
    }

    public void InitByHero(ushort id) => InitByHero(id, 1, true);
    public void InitByHero(ushort id, uint count, bool hideCount) => Initialize(new(E_g_reward_type.hero, id, count, 0, hideCount));
    public void InitByHero(ushort id, byte level, byte stage, bool hideCount) =>
        Initialize(new UIItem_Heros.InitData(id, level, stage) { HideCount = hideCount });
    public void InitByHero(HeroState hero) => InitByHero(hero.hero_id, hero.level, hero.stage, true);

    public void InitByRes(E_g_res_type type, uint count = 0) => Initialize(new(E_g_reward_type.resource, (ushort)type, count));
    public void InitByRes(cs_resource resource) => InitByRes((E_g_res_type)resource.type, resource.value);

    public void InitByHeroEquip(ushort id) => Initialize(new(E_g_reward_type.hero_equip, id, 0));
    public void InitByHeroEquip(HeroEquipState state) => Listen(new UIItem_HeroEquip.InitData(state));

    public void InitByHeroEquip(ulong guid)
    {
        if (GameMgr.inst.playerState.heroEquipStates.TryGetValue(guid, out var state)) InitByHeroEquip(state);
        else Log.Warning($"{Name}: the player has no equipment {guid}.");
    }

    public void InitByHeroTreasure(HeroMagicWeaponState state) => Listen(new UIItem_HeroTreasure.InitData(state));
    public void InitByHeroTreasure(ushort id, uint count = 0, uint needCount = 0) => Initialize(new(E_g_reward_type.hero_magic_weapon, id, count, needCount));

    public void InitByMount(ushort id) => Initialize(new(E_g_reward_type.mount, id, 0));
    public void InitByMount(MountState mount) => InitByMount(mount.stat.id);

    /// <summary>The empty cell inside a details panel hands its touches to the panel.</summary>
    void Raise(PointerKind kind)
    {
        if (currentInitliazer is { Data: { } data }) Events.Excute(kind, data.Id);
        else if (Object.Parent is { } parent) parent.GetInParents<UIItem>()?.Raise(kind);
    }

    void IPointerClick.OnPointerClick(PointerEvent e) => Raise(PointerKind.Click);
    void IPointerDown.OnPointerDown(PointerEvent e) => Raise(PointerKind.Down);
    void IPointerUp.OnPointerUp(PointerEvent e) => Raise(PointerKind.Up);

    GOCacheType IGoCacher.GetCacheType => cacheType;

    void IGoCacher.OnRelease()
    {
        if (currentInitliazer is { } initializer) initializer.Release();
        currentInitliazer = null;
        Display.ResetToDefault();
        Display.ResetSetting();
    }
}
