namespace Banners;

public sealed partial class RoomDu
{
    /// <summary>Maximum distance for talking to an NPC.</summary>
    const float TalkingDistance = 2;
    const float rotateDuration_ = 0.3f;

    /// <summary>How short a step along a wall may be, and how long the way round a lamp post, while the joystick leads.</summary>
    const float ShortestStep = 0.15f, LongestDetour = 4;

    bool isMovingToNpc_, isOpenMailDirectly_;
    ushort targetNpcId_;
    Coroutine? rotateC_;

    /// <summary>The step that leads him round something; zero on a straight way.</summary>
    Vector3 detour_;

    public void moveToPoint(Vector3 position) => Go(position, null, false);

    /// <summary>
    /// Runs on in a direction, when called in every frame. He finishes a way round a lamp post before he looks for the next one: a new way in each frame would
    /// turn him back and forth. At a wall he stops.
    /// </summary>
    public void moveAlong(Vector3 step)
    {
        if (agent_!.RemainingDistance > ShortestStep && Vector3.Dot(step, detour_) > 0.9f * step.LengthSquared()) return;
        for (int reach = 1; reach <= 2; reach++)
        {
            var way = World.Physics.NavGrid?.FindPath(Object.Position, Object.Position + step * reach) ?? [];
            if (way.Zip(way.Skip(1), Vector3.Distance).Sum() is < ShortestStep or > LongestDetour) continue;
            moveToPoint(way[^1]);
            if (way.Count > 2) detour_ = step;
            return;
        }
        stopMove();
    }

    /// <summary>Walks to an NPC and opens its window.</summary>
    public void moveToNPC(RoomDu npc, bool isOpenMailDirectly) => Go(npc.Object.Position, npc, isOpenMailDirectly);

    void Go(Vector3 to, RoomDu? npc, bool isOpenMailDirectly)
    {
        duModel_.playAnim_run(false, true);
        agent_!.Destination = to;
        detour_ = default;
        isMovingToNpc_ = npc != null;
        targetNpcId_ = npc.Live()?.npcId ?? 0;
        isOpenMailDirectly_ = isOpenMailDirectly;
        if (isMe) room_.showAutoPathing(isMovingToNpc_);
    }

    public void stopMove()
    {
        if (duModel_.animState is not DUModel.AnimState.run) return;
        duModel_.playAnim_idle(false, true);
        agent_!.Stop();
        isMovingToNpc_ = isOpenMailDirectly_ = false;
        if (isMe) room_.showAutoPathing(false);
    }

    /// <summary>The NPC has left the town.</summary>
    public void stopWalkingTo(ushort npc)
    {
        if (isMovingToNpc_ && targetNpcId_ == npc) stopMove();
    }

    /// <summary>After the agent's update, so that an NPC who is within reach already answers in the frame of the click.</summary>
    protected override void LateUpdate()
    {
        if (agent_ is not { IsPathPending: false } agent || duModel_.animState is not DUModel.AnimState.run) return;
        if (!isMovingToNpc_)
        {
            if (agent.RemainingDistance == 0) duModel_.playAnim_idle(false, true);
        }
        else if (agent.RemainingDistance <= TalkingDistance) MeetNpc();
    }

    void MeetNpc()
    {
        ushort id = targetNpcId_;
        bool isMail = isOpenMailDirectly_;
        stopMove();
        if (room_.getNpc(id) is not { } npc)
        {
            Log.Error($"NPC disappeared:{id}");
            return;
        }
        var row = GameMgr.inst.g_npc_k[id];
        if (UIWindowMgr.inst is not { isSceneCovered: true } && !UIDlgMgr.isLoading) Talk(row, isMail);
        var away = npc.Object.Position - Object.Position;
        if (away.X == 0 && away.Z == 0) return;
        Object.Forward = away with { Y = 0 };
        if (row.is_biont == 1) npc.startRotate(-away with { Y = 0 });
    }

    void Talk(g_npc npc, bool isMail)
    {
        var feature = (E_g_function)npc.function_type;
        if (isMail && feature is E_g_function.mail) UIWindowMgr.open("UI_Social", new UI_Social_TabData(UI_Social_TabData.Tab.mails));
        else if (feature is E_g_function.alliance_task_talk) UIWindowMgr.open("UI_AllianceTask_QA");
        else if (npc.is_biont == 1)
        {
            UIWindowMgr.open("UI_Talk", new UI_Talk_NpcData(npc.id));
            room_.focusNpc(npc.id);
        }
        else FuncUtil.OpenWindowByFunctionType(feature);
        if (npc.talk_sound == "") return;
        string[] sounds = npc.talk_sound.Split('|');
        UISoundMgr.Play(UISoundPlayType.OneShotSound, sounds[World.Client.Random.Next(sounds.Length)]);
    }

    /// <summary>Turns smoothly to a direction.</summary>
    public void startRotate(Vector3 direction)
    {
        Stop(rotateC_);
        rotateC_ = Run(Turn(Object.Rotation, Angles.Looking(direction)));
    }

    IEnumerator<Wait> Turn(Quaternion from, Quaternion to)
    {
        for (float time = 0; time < rotateDuration_;)
        {
            yield return Wait.Frame;
            time += World.Clock.Delta;
            Object.Rotation = Quaternion.Lerp(from, to, Math.Min(time / rotateDuration_, 1));
        }
    }
}
