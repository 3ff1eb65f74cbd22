/*
 * Checks that two BattleField instances that exchange only messages simulate the same battle. Join
 * connects the netPush of each field to the Inbox of the other device. Run advances the shared
 * clock now_ and calls Step, which delivers the messages that are due, updates the field, records
 * a trace and sometimes gives an order. Join has to come before Run, and later Run calls continue
 * from the same clock. The remaining tests drive single fields and play the other side themselves,
 * through netWork or its input lists.
 */
using static Banners.E_g_profession;

namespace Banners.Tests;

/// <summary>Two devices play one battle over a link that delays every message by a random time.</summary>
public sealed class LockstepTests : IDisposable
{
    readonly TestBattle battle_ = new();
    /// <summary>
    /// Serves both the message delays and the random orders, so an extra draw anywhere shifts all
    /// later delays and orders of the run.
    /// </summary>
    readonly Random random_ = new(5);
    readonly Device[] devices_ = new Device[2];
    /// <summary>
    /// The time at which each device is stepped next. It advances by that device's own frame time,
    /// so the two drift apart as real devices would.
    /// </summary>
    readonly double[] next_ = [0, 0];
    double now_;

    sealed class Device(BattleField bf)
    {
        public readonly BattleField Field = bf;
        public readonly BattleTrace Trace = new();
        public readonly Queue<(double due, cs_c_push_type type, IRecord? record)> Inbox = [];
        public double LastDue;
        public uint Traced;
    }

    public LockstepTests()
    {
        battle_.Scripts["skill/strike.lua"] = """
            return function(v1, v2, me)
              bo_addEventListener(me, EventType.CastActiveSkill, "", function(caster, _, target) bl_takeDamage(caster, target, 25, false, 1) end)
            end
            """;
        for (int i = 0; i < 5; i++) battle_.Off(Caster(i, 1 + i)).Def(Caster(i, 11 + i));
    }

    public void Dispose() => battle_.Dispose();

    static cs_battle_legion_info Caster(int line, int id)
    {
        var info = TestBattle.Hero(id % 2 == 0 ? infantry : archer, line, 0, id, 400);
        info.fp_currentFury = TestBattle.Raw(100);
        info.skills.Add(new cs_battle_skill
        {
            id = 7, script = "strike.lua", targetType = (byte)E_g_hero_skill_select_target_type.nearest_enemy, fp_targetValue1 = TestBattle.Raw(1),
        });
        return info;
    }

    void Join(double maxDelay)
    {
        for (int i = 0; i < 2; i++)
        {
            int other = 1 - i;
            var bf = battle_.Field();
            bf.netPush = (type, record) =>
            {
                // Messages arrive late, but in order, and as copies.
                var to = devices_[other];
                // A message is never due before its predecessor. If the last one is due at 1.5 and
                // a new one draws 1.3, the new one also waits until 1.5, which keeps the queue
                // sorted for the Peek in Step.
                to.LastDue = Math.Max(to.LastDue, now_ + random_.NextDouble() * maxDelay);
                to.Inbox.Enqueue((to.LastDue, type, record is cs_battle_input_log log
                    ? new cs_battle_input_log { frame = log.frame, input = log.input }
                    : null));
            };
            devices_[i] = new Device(bf);
        }
        // A second loop, because netPush looks up the other device when it is called: both entries
        // of devices_ must exist before either field starts to run.
        for (int i = 0; i < 2; i++)
        {
            var setup = new cs_battle_field_info();
            // A round trip through bytes gives each device its own setup. With a shared object,
            // setting isPlayerOff for device 1 would also change it for device 0.
            byte[] bytes = battle_.Setup.ToBytes();
            setup.deserialize(new RecordReader(bytes, 0, bytes.Length));
            setup.isPlayerOff = i == 0;
            devices_[i].Field.Initialize(new cs_battle_rtspvp_info { bf_info = setup });
        }
    }

    void Step(int i)
    {
        var device = devices_[i];
        // Messages are handed over before the update, so that an order or answer that is already
        // due counts for the frames which this update may simulate.
        while (device.Inbox.TryPeek(out var message) && message.due <= now_)
        {
            device.Inbox.Dequeue();
            var link = device.Field.netWork!;
            if (message.type is cs_c_push_type.pvp_battle_newInput) link.pvp_newInput((cs_battle_input_log)message.record!);
            else if (message.type is cs_c_push_type.pvp_battle_inputAccept) link.pvp_inputAccept();
            else if (message.type is cs_c_push_type.pvp_battle_inputDecline) link.pvp_inputDecline();
            else link.finished_remote();
        }
        // The devices run at different frame rates.
        device.Field.update(i == 0 ? 0.05f : 0.08f);
        // An update need not complete a logical frame. Tracing only when frameId has moved keeps
        // the traces comparable between devices that update at different rates.
        if (device.Field.frameId == device.Traced) return;
        device.Traced = device.Field.frameId;
        device.Trace.add(device.Field);
        var mine = device.Field.getLocalPlayer(true);
        if (mine.legions.Count > 0 && random_.Next(6) == 0) mine.uiTryCastLegionActiveSkill(mine.legions[random_.Next(mine.legions.Count)]);
    }

    /// <summary>Runs both devices, or one of them, until that time or the end of their battles.</summary>
    void Run(double until = 600, int first = 0, int last = 1)
    {
        // The clock ticks in steps of 0.01 s, finer than both frame times. A device outside
        // first..last is not stepped at all, so it neither reads its Inbox nor answers, which is
        // how a test silences a peer.
        for (; now_ < until && devices_[first..(last + 1)].Any(d => d.Field.result is null); now_ += 0.01)
            for (int i = first; i <= last; i++)
                if (now_ >= next_[i])
                {
                    Step(i);
                    next_[i] += i == 0 ? 0.05 : 0.08;
                }
    }

    [Theory]
    [InlineData(0.05)]
    [InlineData(0.4)]
    [InlineData(2)]
    public void Both_devices_end_with_the_same_battle(double maxDelay)
    {
        Join(maxDelay);
        Run();
        Assert.Equal(0, devices_[0].Trace.firstDifference(devices_[1].Trace));
        var (a, b) = (devices_[0].Field.result!, devices_[1].Field.result!);
        Assert.Equal((a.type, a.frame_count), (b.type, b.frame_count));
        // Two battles without orders could agree without using the link, so both sides must have
        // had at least one order carried out.
        Assert.NotEmpty(a.off_input_logs.logs);
        Assert.NotEmpty(a.def_input_logs.logs);
        Assert.Equal(a.off_input_logs.ToBytes(), b.off_input_logs.ToBytes());
        Assert.Equal(a.def_input_logs.ToBytes(), b.def_input_logs.ToBytes());
        Assert.Empty(battle_.Errors);
    }

    [Fact]
    public void The_remaining_device_plays_to_the_end()
    {
        Join(0.2);
        Run(until: 3);
        var alone = devices_[0].Field;
        // Repeats short runs and orders until one order is waiting for an answer, which device 1
        // is no longer stepped to give.
        while (alone.netWork!.pendingLocalInput is null)
        {
            Run(until: now_ + 0.05, last: 0);
            alone.offensive.uiTryCastLegionActiveSkill(alone.offensive.legions[0]);
        }
        // These 5 seconds let the device reach the frame at which it has to wait. The next 5 must
        // then leave frameId unchanged, and only remoteDisconnected lets the battle go on.
        Run(until: now_ + 5, last: 0);
        uint held = alone.frameId;
        Run(until: now_ + 5, last: 0);
        Assert.Equal(held, alone.frameId);
        alone.netWork!.remoteDisconnected();
        Run(last: 0);
        Assert.NotNull(alone.result);
    }

    /// <summary>The scheduling distance grows by 4 frames with every refusal and falls back when answers come early.</summary>
    [Fact]
    public void An_order_is_scheduled_ahead_and_holds_its_frame()
    {
        List<(cs_c_push_type type, uint frame)> sent = [];
        var bf = battle_.Field();
        bf.netPush = (type, record) => sent.Add((type, (record as cs_battle_input_log)?.frame ?? 0));
        bf.Initialize(new cs_battle_rtspvp_info { bf_info = battle_.Setup });
        bf.Frames(10);
        bf.offensive.uiTryCastLegionActiveSkill(bf.offensive.legions[0]);
        // The order given at frame 10 is scheduled for 10 + 4 = 14. While it is unanswered the
        // field stops at 13, however often it is updated.
        for (int i = 0; i < 20; i++) bf.update(0.125f);
        Assert.Equal(13u, bf.frameId);
        // The refusal raises the distance from 4 to 8, so the order is sent again for 13 + 8 = 21.
        // Once accepted, it is logged at exactly that frame.
        bf.netWork!.pvp_inputDecline();
        Assert.Equal([(cs_c_push_type.pvp_battle_newInput, 14u), (cs_c_push_type.pvp_battle_newInput, 21u)], sent);
        bf.netWork.pvp_inputAccept();
        bf.Frames(8);
        Assert.Equal(21u, Assert.Single(bf.offensive.inputLogs.logs).frame);

        // The field now stands at 21. An order of the peer for 21 is too late and is declined,
        // while one for 22 is accepted.
        bf.netWork.pvp_newInput(new() { frame = 21 });
        bf.netWork.pvp_newInput(new() { frame = 22, input = new() { legionGuid = 6 } });
        Assert.Equal([cs_c_push_type.pvp_battle_inputDecline, cs_c_push_type.pvp_battle_inputAccept], sent[2..].Select(s => s.type));
        bf.offensive.uiTryCastLegionActiveSkill(bf.offensive.legions[1]);
        // 21 + 4 = 25, so the distance is back at 4.
        Assert.Equal(25u, sent[^1].frame);
    }

    [Fact]
    public void A_peer_commands_only_his_own_legions()
    {
        var bf = battle_.Field();
        bf.Initialize(new cs_battle_rtspvp_info { bf_info = battle_.Setup });
        // Guid 1 belongs to the attacker and guid 6 to the defender, who is the peer here. The
        // first order must leave no log entry and take no fury, while the second is logged at its
        // own frame.
        bf.netWork!.pvp_newInput(new() { frame = 3, input = new() { legionGuid = 1 } });
        bf.netWork.pvp_newInput(new() { frame = 4, input = new() { legionGuid = 6 } });
        bf.Frames(5);
        Assert.Empty(bf.offensive.inputLogs.logs);
        Assert.Equal(4u, Assert.Single(bf.defensive.inputLogs.logs).frame);
        Assert.Equal(FP.Number.N100, bf.offensive.legions[0].currentFury);
    }

    /// <summary>The server judges a duel by the orders as they were scheduled.</summary>
    [Fact]
    public void Orders_of_both_players_for_one_frame_are_carried_out_one_after_the_other()
    {
        cs_battle_input_log off = new() { frame = 3, input = new() { legionGuid = 1 } }, def = new() { frame = 3, input = new() { legionGuid = 6 } };
        battle_.Setup.battle_type = (byte)E_g_battle_type.pvp;
        foreach (bool isOff in (bool[])[true, false])
        {
            battle_.Setup.isPlayerOff = isOff;
            var bf = battle_.Field();
            bf.Initialize(new cs_battle_rtspvp_info { bf_info = battle_.Setup });
            // The lists are filled relative to the local player: the attacker's order goes to
            // getInputs(true) only while isPlayerOff is true. Both views must log the attacker's
            // order at 3 and move the defender's to 4.
            bf.netWork!.getInputs(isOff).Add(off);
            bf.netWork.getInputs(!isOff).Add(def);
            bf.Frames(5);
            Assert.Equal([3u, 4u], bf.offensive.inputLogs.logs.Concat(bf.defensive.inputLogs.logs).Select(log => log.frame));
        }
        var result = HeadlessBattle.replay(battle_.Tables, battle_.Script,
            new() { bf_info = battle_.Setup, off_input_logs = new() { logs = [off] }, def_input_logs = new() { logs = [def] } })!;
        Assert.Equal((3u, 4u), (result.off_input_logs.logs[0].frame, result.def_input_logs.logs[0].frame));
    }
}
