/*
 * createModel must come first: it stores the type and parent, creates the role, then applies
 * mount, sections and attachments before starting the idle clip. syncInfo later brings the same
 * model up to date with a new record. Both go through ride, which swaps the mount and, in the
 * town, moves the role between the mount's seat and transform_parent_. The type decides most
 * branches, since a window figure is never seated and has no physics.
 */
namespace Banners;

/// <summary>
/// A character model built from a record: clothes, attachments, mount and animation. In the town it rides its mount; in a window it stands beside it.
/// </summary>
public sealed partial class DUModel : Component
{
    public enum Type { RoomDu = 0, Npc = 1, ForRendertexture = 2 }

    public enum AnimState { none = 0, idle = 1, run = 2 }

    Type type_;
    /// <summary>
    /// The record last applied; ride compares against its mount_id.
    /// </summary>
    cs_room_du_info duInfo_ = new();
    SceneObject transform_parent_ = null!;
    SceneObject? transform_mount_;
    readonly OrderedDictionary<ushort, SceneObject> attachments_ = [];

    public SceneObject? transform_role { get; private set; }

    /// <summary>
    /// The pattern tests only the reference, while != goes through any operator SceneObject
    /// defines, so the two checks are not interchangeable.
    /// </summary>
    public bool isOnMount => transform_mount_ is { } mount && mount != null;

    /// <summary>How high the mount carries its rider, when it stands still.</summary>
    public float seatHeight { get; private set; }

    /// <summary>Any attachment counts as a weapon.</summary>
    public bool isWithWeapon => attachments_.Count > 0;

    bool isInTown => type_ is not Type.ForRendertexture;

    public void createModel(cs_room_du_info duInfo, SceneObject parent, Type type)
    {
        type_ = type;
        duInfo_ = duInfo;
        transform_parent_ = parent;
        // Without a model transform_role stays null, and the other methods check for that.
        if (getModelPrefab(duInfo.model) is not { } model) return;
        transform_role = Figures.CreatePerson(model, parent);
        ride(duInfo.mount_id);
        foreach (ushort section in duInfo.sections) applySection(section, transform_role, SMNPs);
        resetAtt(duInfo.attachments);
        if (!isInTown)
        {
            transform_role.Get<Body>()?.Destroy();
            transform_role.Get<Collider>()?.Destroy();
        }
        // Needs no force, as the state is still none. This also starts the mount's clip, which
        // ride could not do in that state.
        playAnim_idle(false, true);
    }

    public void syncInfo(cs_room_du_info duInfo)
    {
        // Must run before duInfo_ is replaced. Otherwise the new mount_id would be compared with
        // itself, and a rider changing from one mount to another would keep the old one.
        ride(duInfo.mount_id);
        duInfo_ = duInfo;
        if (transform_role is not { } role) return;
        foreach (ushort section in duInfo.sections) applySection(section, role, SMNPs);
        resetAtt(duInfo.attachments);
        if (!isInTown) PlayerShowRenderTexture.inst.resetLayer();
    }

    /// <summary>
    /// Prefers the room's loader and falls back to the current world's assets when there is no
    /// room. Null means that the model was not found.
    /// </summary>
    public static Model? getModelPrefab(string name) => Room.inst is { } room ? room.loadPrefab(name) : Load(World.Current, name);

    internal static Model? Load(World world, string name)
    {
        var model = world.Assets.Find<Model>("Model/" + name);
        if (model is null) Log.Error($"There is no model '{name}'.");
        return model;
    }

    /// <summary>Mounts, changes the mount, or dismounts with 0.</summary>
    public void ride(ushort mount_id_new)
    {
        if (mount_id_new != 0 && isOnMount && mount_id_new == duInfo_.mount_id) return;
        if (mount_id_new == 0 && !isOnMount) return;
        if (isOnMount)
        {
            // The role is a child of the seat, so it has to move back to the parent first, or it
            // would be destroyed with the mount.
            if (isInTown) Seat(transform_parent_);
            transform_mount_!.Destroy();
            transform_mount_ = null;
        }
        if (mount_id_new != 0 && !Mount(mount_id_new)) return;
        // A window figure stands beside its mount, so neither its clip nor its shadow depends on
        // riding.
        if (!isInTown) return;
        resetAnim(false);
        resetRoleShadow();
    }

    /// <summary>
    /// Returns false, with transform_mount_ unset, when the table row or the model is missing.
    /// </summary>
    bool Mount(ushort id)
    {
        if (GameMgr.inst.g_displayunit_mount_k.GetValueOrDefault(id) is not { } row)
        {
            Log.Error($"There is no mount {id}.");
            return false;
        }
        if (getModelPrefab(row.prefab_name) is not { } model) return false;
        var mount = transform_mount_ = model.Create(transform_parent_);
        if (!isInTown)
        {
            PlayerShowRenderTexture.inst.setMountParent(mount, id);
            mount.LocalPosition = default;
            mount.LocalRotation = Quaternion.Identity;
            playAnim_mount();
            return true;
        }
        Figures.AddShadow(mount, 0.55f, 1.9f);
        // A role id that is not in the table counts as a man.
        bool isWoman = GameMgr.inst.g_role_info_k.GetValueOrDefault(duInfo_.role_id) is { gender: not 0 };
        if (mount.FindDescendant(isWoman ? row.prefab_joint_name_female : row.prefab_joint_name, hidden: false) is { } seat)
        {
            // Measured from the parent, so the height of the ground does not enter into it.
            seatHeight = seat.Position.Y - transform_parent_.Position.Y;
            Seat(seat);
        }
        return true;
    }

    /// <summary>
    /// Serves both ways: with a mount's joint to get on, and with transform_parent_ to get off.
    /// </summary>
    void Seat(SceneObject seat)
    {
        if (transform_role is not { } role) return;
        role.SetParent(seat);
        role.LocalPosition = default;
        role.LocalRotation = Quaternion.Identity;
    }

    public void resetRoleShadow()
    {
        // While riding, the shadow that Mount adds to the animal takes its place.
        if (transform_role.Live()?.Child("CharShadow") is { } shadow) shadow.IsActive = !isOnMount;
    }
}
