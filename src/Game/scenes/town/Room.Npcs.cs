/*
 * Decides which NPCs stand in the room, and creates, removes and finds them. createNpcs collects
 * ids from the city table, the quest steps and the alliance task, then spawns the result. Later
 * onGuideUpdated applies only the steps after guide_current_. Both go through checkGuide, whose
 * callbacks act on a plain set of ids in the first case and on the live room in the second.
 * guide_current_ marks the last step already applied, so it must match the NPCs present.
 */
namespace Banners;

/// <summary>NPC spawning, by city and by progress in the main quest.</summary>
public sealed partial class Room
{
    GuideState? guide_current_;
    RoomHUD_2D? HUDShowingArrow_;

    static ushort MysticNpc => (ushort)TableUtil.GetGlobalVarInt(E_g_global_var.mystic_shop_npc);

    /// <summary>Computes the full list first, so that no NPC is spawned only to be removed again.</summary>
    void createNpcs()
    {
        // Keyed by id, so an NPC named by both the city table and the alliance task is spawned
        // once.
        var ids = new OrderedDictionary<ushort, bool>();
        foreach (var row in GameMgr.inst.g_city_npc_k.Values)
            if (row.city_id == ps_.cityId) ids[row.npc_id] = true;
        if (ps_.firstGuideStageState is { firstGuide: { } first })
            checkGuide(first, guide_current_, ids.ContainsKey, id => ids[id] = true, id => ids.Remove(id));
        if (ps_.allianceState?.mine.CheckAndCreateTaskNPC() is { } task and not 0) ids[task] = true;
        Log.Message($"Current NPC count:{ids.Count}");
        foreach (ushort id in ids.Keys) EnterNpc(id);
        TryCreateMysticNPC();
        checkNpcArrow();
    }

    /// <summary>
    /// Walks the chain from one step to the other, both included: from step 3 to step 5 it applies
    /// 3, 4 and 5. A null start does nothing; a null end runs to the end of the chain. Id 0 is an
    /// empty slot, and within a step creation comes before destruction.
    /// </summary>
    static void checkGuide(GuideState? from, GuideState? to, Predicate<ushort> exists, Action<ushort> create, Action<ushort> destroy)
    {
        for (var step = from; step is not null; step = step == to ? null : step.next)
        {
            var g = step.guide;
            foreach (ushort id in (ReadOnlySpan<ushort>)[g.npc_id0_to_create_when_start, g.npc_id1_to_create_when_start, g.npc_id2_to_create_when_start])
                if (id != 0 && exists(id)) Log.Error($"NPC already exists:{id}");
                else if (id != 0) create(id);
            foreach (ushort id in (ReadOnlySpan<ushort>)[g.npc_id0_to_destroy_when_start, g.npc_id1_to_destroy_when_start, g.npc_id2_to_destroy_when_start])
                if (id != 0 && !exists(id)) Log.Error($"NPC does not exist:{id}");
                else if (id != 0) destroy(id);
        }
    }

    void onGuideUpdated(GuideState? next)
    {
        if (guide_current_ is not { } present)
        {
            Log.Error("Guide is null!!!");
            return;
        }
        if (next == present)
        {
            Log.Error($"Same guide:{present.stage},{present.index}");
            return;
        }
        // Starts after the present step, whose NPC changes are already applied; repeating them
        // would log errors.
        checkGuide(present.next, next, isNpcExist, EnterNpc, id => logout(fromNpcIdToDuId(id)));
        guide_current_ = next;
        checkNpcArrow();
    }

    /// <summary>Shows the guide arrow over the NPC that the player should talk to.</summary>
    void checkNpcArrow()
    {
        // The previous arrow is hidden first, since HUDShowingArrow_ holds a single HUD and is
        // about to be overwritten.
        HUDShowingArrow_.Live()?.ArrowHide();
        HUDShowingArrow_ = ps_.curGuideState is { canTalkComplete: GuideState.E_CanTalkComplete.OK } step
            ? roomHudMgr.showArrow(fromNpcIdToDuId((ushort)step.guide.value0)) : null;
    }

    void EnterNpc(ushort id)
    {
        // An id without a table row is logged by createNpcDuInfo and spawns nothing.
        if (createNpcDuInfo(id) is { } info) login(info, true);
    }

    static cs_room_du_info? createNpcDuInfo(ushort id)
    {
        if (GameMgr.inst.g_npc_k.GetValueOrDefault(id) is not { } row)
        {
            Log.Error($"There is no NPC {id}.");
            return null;
        }
        return new()
        {
            du_id = fromNpcIdToDuId(id), pos_x = row.pos_x, pos_z = row.pos_z, name = Localization.findLocText(row.name), model = row.model,
            sections = [0, 0, 0], guide_stage_id = 1,
        };
    }

    public void createNpc(ushort id)
    {
        if (isNpcExist(id)) Log.Error($"Target Npc({id}) already exist!");
        else EnterNpc(id);
    }

    public void destroyNpc(ushort id)
    {
        if (isNpcExist(id)) logout(fromNpcIdToDuId(id));
        else Log.Error($"Target Npc({id}) not exist!");
    }

    public void TryCreateMysticNPC()
    {
        // Repeated calls spawn nothing while the NPC is present or once the timer has run out.
        if (ps_.mysticShopState.timer.isTimeout || isNpcExist(MysticNpc)) return;
        EnterNpc(MysticNpc);
        Log.Message("Create Mystic NPC");
    }

    public bool isNpcExist(ushort id) => npcs_.ContainsKey(id);

    public RoomDu? getNpc(ushort id) => npcs_.GetValueOrDefault(id);

    /// <summary>The NPC that offers a feature; 0 if none does.</summary>
    public ushort getNpc(E_g_function type) => npcs_.Keys.FirstOrDefault(id => GameMgr.inst.g_npc_k[id].function_type == (byte)type);

    public void moveToNpc(ushort npcId, bool isOpenMailDirectly)
    {
        if (player is not { } me) return;
        if (getNpc(npcId) is { } npc) me.moveToNPC(npc, isOpenMailDirectly);
        else Log.Error($"Target npc not exist:{npcId}");
    }

    /// <summary>Removes the mystic shop's NPC when its timer expires.</summary>
    public sealed class KillSelfTimer : Component
    {
        protected override void Update()
        {
            // The presence check keeps destroyNpc from logging an error in each frame after the
            // NPC is gone.
            if (GameMgr.inst.playerState.mysticShopState.timer.isTimeout && inst is { } room && room.isNpcExist(MysticNpc)) room.destroyNpc(MysticNpc);
        }
    }

    internal static bool isMysticNpc(uint duId) => fromDuIdToNpcId(duId) == MysticNpc;
}
