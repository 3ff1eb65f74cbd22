namespace Banners;

/// <summary>A recycled list from which one contact is picked. The social window doesn't need it: it keeps a row for each contact.</summary>
public abstract class UI_Social_Roles : UI_SeRSList<SocialRoleSeRSData, SocialRole>
{
    protected override SeMode SeMode => SeMode.SingleSelect;
    protected override bool DeselectCurrentSelectItemWhenNewSelect => true;

    protected override SocialRoleSeRSData CreateItemData(SocialRole state) => new(state);

    protected override bool IsCountValid(SocialRoleSeRSData data) => data.State is not null;
}

/// <summary>Nothing uses it.</summary>
public sealed class UI_Social_Roles_Recent : UI_Social_Roles
{
    protected override IEnumerable<SocialRole> GetSourceStates() => GameMgr.inst.playerState.SocialState.RecentRoles.Values;
}
