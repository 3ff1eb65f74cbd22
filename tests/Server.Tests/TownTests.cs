/*
 * Plays a new account's first steps through simulated clients: logging in, creating a role,
 * entering the town and owning the first heroes. Requests answer through callbacks, so Ask runs
 * the simulation until the answer is there and returns it like an ordinary call. TownRoom takes
 * the place of the client's room and records what reaches it, which lets the test see one player
 * through the eyes of the other.
 */
namespace Banners.Server;

public sealed class TownTests
{
    [Fact]
    public void Two_clients_create_roles_and_see_each_other_in_the_town()
    {
        using var simulation = new Simulation(1, SampleTables.Folder);
        var lin = simulation.Join("lin");
        var mei = simulation.Join("mei");
        lin.LogIn();
        mei.LogIn();
        Assert.True(simulation.Run(() => lin.Location == "first battle" && mei.Location == "first battle"), string.Join("\n", simulation.Errors));

        // Markup, characters that look blank, and invisible ones after a letter: a name like the
        // third would look the same as a plain a.
        foreach (string name in (string[])["<b>", "\u3000", "a\u200B", "\u3164", "a\uFE0F"]) Assert.Equal(cs_error.name_illegal, Create(lin, name));
        var greeting = new cs_chat_msg { content = "hi", param = (uint)cs_groupchat_channel.world };
        // Without a role, neither chatting nor entering the town may succeed.
        Assert.NotEqual(cs_error.ok, Ask(lin, done => lin.Game.netRequest(cs_request_type.send_groupchat, greeting, done)));
        Assert.NotEqual(cs_error.ok, Ask(lin, done => lin.Game.netRequest(cs_request_type.login_room, null, done)));
        Assert.Equal(cs_error.ok, Create(lin, "林冲"));
        Assert.Equal("林冲", lin.Game.playerState.playerInfo.name);
        Assert.Equal(cs_error.player_name_duplicate, Create(mei, "林冲"));
        Assert.Equal(cs_error.ok, Create(mei, "梅"));

        var seen = new TownRoom();
        // Set before lin enters, so that the room records arrivals from the start.
        lin.Client.Set<ITownRoom>(seen);
        lin.Do(lin.Game.createRoleSucceed);
        // Lets lin's entry finish first, so that mei comes into a town where lin already is.
        simulation.Run(1);
        mei.Do(mei.Game.createRoleSucceed);
        Assert.True(simulation.Run(() => seen.People.ContainsKey(mei.Game.playerState.playerId)));
        // The position is sent without an id. It can move mei's entry in lin's room only if the id
        // is filled in on the way.
        mei.Do(() => mei.Game.netPush(cs_c_push_type.room_sync_pos, new cs_room_du_pos { pos_x = 7, pos_z = 2 }));
        Assert.True(simulation.Run(() => seen.People[mei.Game.playerState.playerId].pos_x == 7));

        cs_room_players? people = null;
        lin.Do(() => lin.Game.playerState.getRoomPlayers(p => people = p));
        Assert.True(simulation.Run(() => people is { }));
        // The list includes lin, who asked for it.
        Assert.Equal(["林冲", "梅"], people!.players.Select(p => p.name).Order());
        Assert.Empty(simulation.Errors);

        cs_error Create(SimulatedPlayer player, string name) => Ask(player, done => player.Game.playerState.createRole(name, 1, done));

        cs_error Ask(SimulatedPlayer player, Action<Action<cs_error>> request)
        {
            cs_error? answer = null;
            // A nullable tells no answer yet from any cs_error, whatever its value.
            player.Do(() => request(e => answer = e));
            Assert.True(simulation.Run(() => answer is { }));
            return answer!.Value;
        }
    }

    [Fact]
    public void A_new_account_owns_what_the_first_steps_need()
    {
        using var simulation = new Simulation(1, SampleTables.Folder);
        var lin = simulation.Join("lin");
        lin.LogIn();
        Assert.True(simulation.Run(() => lin.Location != ""));
        lin.Do(() =>
        {
            var player = lin.Game.playerState;
            var heroes = player.heroStates.Values;
            Assert.Equal(2, heroes.Count(h => h.isNormal));
            // A guid of 0 marks an empty place, so exactly one hero is placed, and the next line
            // checks that the player owns it.
            ulong placed = Assert.Single(player.BAS[cs_ba_type.offensive]!.heros, guid => guid != 0);
            Assert.True(player.heroStates.ContainsKey(placed));
            Assert.NotEqual(0u, player.playerMoney);
            // Stage 1, index 1 is the only row that SampleTables puts in the guide table.
            Assert.Equal((1, 1), (player.curGuideState!.stage, player.curGuideState.index));
        });
    }

    sealed class TownRoom : ITownRoom
    {
        public readonly Dictionary<uint, cs_room_du_info> People = [];

        public bool hasPlayer => People.Count > 0;
        public void playAmbience() { }
        /// <summary>
        /// Add throws on a known id, so a second login without a logout between them does not pass
        /// silently, whereas syncInfo overwrites.
        /// </summary>
        public void login(cs_room_du_info info) => People.Add(info.du_id, info);
        public void logout(uint id) => People.Remove(id);
        /// <summary>
        /// A position for an unknown id is ignored, and only pos_x is kept, the one coordinate the
        /// test looks at.
        /// </summary>
        public void syncPos(cs_room_du_pos pos) => People.GetValueOrDefault(pos.du_id)?.pos_x = pos.pos_x;
        public void syncInfo(cs_room_du_info info) => People[info.du_id] = info;
    }
}
