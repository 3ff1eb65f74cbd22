/*
 * Clothes are sections that already exist in the role's model, and applySection only switches them
 * on and off. Attachments are separate objects that resetAtt creates, moves between joints and
 * destroys, with attachments_ as the record of what is held.
 */
namespace Banners;

/// <summary>A character's clothes and attachments.</summary>
public sealed partial class DUModel
{
    public const string SMNP_Man_Hair = "Man_head_", SMNP_Man_Face = "Man_face_", SMNP_Man_Body = "Man_Equip_";
    public const string SMNP_Woman_Hair = "Woman_head_", SMNP_Woman_Face = "Woman_face_", SMNP_Woman_Body = "Woman_Equip_";

    /// <summary>Name prefixes of a character's sections; one section per prefix is worn at a time.</summary>
    public static IReadOnlyList<string> SMNPs { get; } = [SMNP_Man_Hair, SMNP_Man_Face, SMNP_Man_Body, SMNP_Woman_Hair, SMNP_Woman_Face, SMNP_Woman_Body];

    sealed record LastSection(SceneObject Mesh);

    /// <summary>The section that any character has put on last. Nothing reads it.</summary>
    public static SceneObject? GetBacke => Client.Current.Find<LastSection>()?.Mesh;

    /// <summary>
    /// Id 0 changes nothing. The mesh name's prefix gives the kind, and only children of that kind
    /// are touched: "Man_head_2" shows itself, hides "Man_head_1" and "Man_head_3", and leaves face
    /// and body alone.
    /// </summary>
    public static void applySection(ushort sectionId, SceneObject role, IReadOnlyList<string> prefixes)
    {
        if (sectionId == 0) return;
        string? mesh = GameMgr.inst.g_displayunit_section_k.GetValueOrDefault(sectionId)?.mesh;
        if (mesh is null || prefixes.FirstOrDefault(p => mesh.StartsWith(p, StringComparison.Ordinal)) is not { } kind)
        {
            Log.Error($"Invalid section id:{sectionId}");
            return;
        }
        foreach (var section in role.Children)
        {
            if (!section.Name.StartsWith(kind, StringComparison.Ordinal)) continue;
            section.IsActive = section.Name == mesh;
            if (section.IsActive) Client.Current.Set(new LastSection(section));
        }
    }

    /// <summary>Syncs the attachments with a list; existing ones are kept, and only move when mounting.</summary>
    public void resetAtt(IReadOnlyList<ushort> newAttIds)
    {
        // ToArray takes a copy first, because the loop removes entries from the dictionary it
        // reads.
        foreach (ushort gone in attachments_.Keys.Where(id => !newAttIds.Contains(id)).ToArray())
        {
            attachments_[gone].Destroy();
            attachments_.Remove(gone);
        }
        foreach (ushort id in newAttIds)
        {
            if (id == 0) continue;
            if (GameMgr.inst.g_displayunit_attachment_k.GetValueOrDefault(id) is not { } row)
            {
                Log.Error($"There is no attachment {id}.");
                continue;
            }
            // The joint depends on riding, so ride must run before this method.
            string joint = isOnMount ? row.model_joint_name_ride : row.model_joint_name;
            if (attachments_.TryGetValue(id, out var held))
            {
                // In a window, held attachments stay under weaponParent and are never moved to a
                // joint.
                if (isInTown && held.Parent.Live()?.Name != joint) attachAtt(held, joint);
            }
            else if (getModelPrefab(isInTown ? row.prefab_name : row.perfab_name_show) is { } model)
            {
                // Stored at once, so an id listed twice creates only one object.
                var attachment = attachments_[id] = model.Create(isInTown ? transform_role : PlayerShowRenderTexture.inst.weaponParent);
                if (isInTown) attachAtt(attachment, joint);
            }
        }
        // Gaining or losing the last attachment flips isWithWeapon, which changes the clip to
        // play.
        if (isInTown) resetAnim(true);
    }

    public void attachAtt(SceneObject attachment, string jointName)
    {
        // Without such a joint the attachment stays under its present parent.
        if (transform_role.Live()?.FindDescendant(jointName, hidden: false) is not { } joint) return;
        attachment.SetParent(joint);
        attachment.LocalPosition = default;
        attachment.LocalRotation = Quaternion.Identity;
    }
}
