/*
 * Builds the role selection from the game's tables and sends the creation request. Show fills
 * Dic_RoleInfo with an entry and a model per table row, ties the buttons to the entries by id and
 * opens the row of characters. A click on a button goes to OnButtonChooseRole, which sets Sta_ and
 * switches to the close-up; OnButtonRand and creatplayer then read Sta_. OnReply receives the
 * answer and either starts the welcome dialogue or shows a message. Show must therefore run first,
 * and a role must be chosen before creatplayer sends its request.
 */
namespace Banners;

/// <summary>Character and name selection. After a refusal the panel stays usable and keeps the input.</summary>
public sealed partial class UI_Createplayer : UiComponent
{
    const string Icons = "UI/CreatRole/Icon/";
    const uint Welcome = 2;

    public sealed class RoleInfo(g_role_info data)
    {
        public g_role_info Data => data;

        /// <summary>
        /// Null when Make finds no prefab for the row; the role can still be chosen, and the
        /// display code passes over its figure.
        /// </summary>
        public SceneObject? Model { get; init; }
    }

    public Animator Animation_Role = null!;
    public UIAwakeLoad FirstStoryLoad = null!;
    public SceneObject Panel_Icon = null!, Panel_Model = null!, modelGrid = null!;
    public List<SpriteLoader> ChooseRoleButtons = [];
    public SpriteLoader ChoosedIcon = null!;
    public UIText Desc = null!;
    public UIInput nameInput = null!;
    public Toggle isAgree = null!;

    readonly OrderedDictionary<byte, RoleInfo> Dic_RoleInfo = [];
    List<g_player_name> g_name1 = [], g_name2_Girl = [], g_name2_Boy = [];
    SceneObject? obj_agreement;

    public RoleInfo? Sta_ { get; private set; }

    public void Show()
    {
        Object.IsActive = true;
        var game = GameMgr.inst;
        foreach (var row in game.g_role_info_k.Values) Dic_RoleInfo.TryAdd(row.id, new(row) { Model = Make(row) });
        foreach (var (i, button) in ChooseRoleButtons.Index())
        {
            // Button i belongs to role id i + 1, so the first button looks up id 1. A button
            // without such a row gets neither an icon nor a click handler.
            if (!Dic_RoleInfo.TryGetValue((byte)(i + 1), out var role)) continue;
            button.SetPath(Icons + role.Data.player_icon);
            button.Object.GetOrAdd<Button>().Click.Add(() =>
            {
                OnButtonChooseRole(role);
                Animation_Role.Play("Panel_Model_1");
            });
        }
        var names = game.g_player_name_k.Values;
        g_name1 = [.. names.Where(n => n.type == 1)];
        g_name2_Girl = [.. names.Where(n => n is { type: 2, gender: not 0 })];
        g_name2_Boy = [.. names.Where(n => n is { type: 2, gender: 0 })];
        nameInput.AddNotFilterChar('\u00B7');
        nameInput.text = "";
        IsShowChooseIconPanel(true);
    }

    public void OnButtonRand()
    {
        // The pattern also fails while Sta_ is null, so the list for gender 0 is used until a role
        // is chosen.
        var given = Sta_ is { Data.gender: not 0 } ? g_name2_Girl : g_name2_Boy;
        nameInput.text = RandomName(g_name1) + RandomName(given);
    }

    /// <summary>
    /// An empty list gives an empty part, because it has no element to pick.
    /// </summary>
    string RandomName(List<g_player_name> names) => names.Count == 0 ? "" : Localization.findLocText(names[World.Client.Random.Next(names.Count)].name);

    public void OnButtonUserAgreement()
    {
        if (obj_agreement is not { } shown || shown == null) obj_agreement = shown = World.Templates.Get("UI_Explain").Copy(Object, isActive: true);
        shown.Get<UI_Explain>()!.OnOpen(new(Localization.findLocText("ui_user_proto_title"), StringUtil.ParseSplitLocText("ui_user_proto_content_"), true));
    }

    public void creatplayer()
    {
        string name = nameInput.text;
        // The agreement is checked before the name, so if both are missing only the agreement
        // message appears. A name equal to the localized prompt counts as empty.
        string? refusal = !isAgree.IsOn ? "ui_failTips_creatPlayer_agreeUserAgreement"
            : name == "" || name == Localization.findLocText("ui_creatPlayer_inputName") ? "ui_creatPlayer_inputName" : null;
        if (refusal is { } key)
        {
            UIDlgMgr.messageBox(null, key);
            return;
        }
        this.Await<cs_error>(answer => GameMgr.inst.playerState.createRole(name, Sta_!.Data.id, answer), OnReply);
    }

    void OnReply(cs_error error)
    {
        switch (error)
        {
            case cs_error.ok:
                Log.Message("name success");
                ForSDK.extendInfoSubmit("createRole");
                Panel_Model.IsActive = modelGrid.IsActive = false;
                // The dialogue is copied in next to FirstStoryLoad, under the same parent, and
                // createRoleSucceed runs only when it ends.
                FirstStoryLoad.Get<UI_FirstGameStory>()!.Talk(Welcome, FirstStoryLoad.Object.Parent!, GameMgr.inst.createRoleSucceed);
                break;
            case cs_error.player_name_duplicate:
                UIDlgMgr.messageBox(null, "ui_failTips_creatPlayer_duplicate");
                break;
            default:
                UIDlgMgr.messageBox(null, "ui_failTips_creatPlayer_invalidName");
                break;
        }
    }
}
