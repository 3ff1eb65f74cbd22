/*
 * Maps model paths such as "Model/Man" to functions that build the model, and turns a built model
 * into a person in the scene. Register hands the table to the world's assets. CreatePerson takes a
 * finished Model, sets its scale, picks the sections to show, and adds a collider and, through
 * AddShadow, a blob shadow. The shadow's mesh and material are made on first use and then found
 * again in the world's Client.
 */
using System.Collections.Frozen;

namespace Banners;

/// <summary>Character models by path, and their instantiation.</summary>
public static class Figures
{
    /// <summary>
    /// The values are functions, so filling the table builds no model. Names must be unique,
    /// because a duplicate key throws while the class is initialised. A horse's name stands twice
    /// in its row, as the key and as the model's own name.
    /// </summary>
    static readonly FrozenDictionary<string, Func<Model>> recipes_ = new (string Name, Func<Model> Make)[]
    {
        ("Man", CharacterModels.Man), ("Woman", CharacterModels.Woman),
        ("Npc_HuangYueying", CharacterModels.HuangYueying), ("Npc_XuShu", CharacterModels.XuShu), ("Npc_Postmaster", CharacterModels.Postmaster),
        ("Npc_Smith", CharacterModels.Smith), ("Npc_Official", CharacterModels.Official), ("Npc_Farmer", CharacterModels.Farmer),
        ("Npc_Merchant", CharacterModels.Merchant), ("Npc_Scholar", CharacterModels.Scholar), ("Npc_Groom", CharacterModels.Groom),
        ("Npc_Villager", CharacterModels.Villager), ("Npc_Boy", CharacterModels.Boy), ("Npc_Apprentice", CharacterModels.Apprentice),
        ("Npc_Refugee", CharacterModels.Refugee), ("Npc_Diaochan", CharacterModels.Diaochan), ("Npc_ZhangLiao", CharacterModels.ZhangLiao),
        ("Npc_ZhaoYun", CharacterModels.ZhaoYun),
        ("Mount_Yellow", () => Mounts.Horse("Mount_Yellow", "#C48A4A", "#F0D9A0", "#3E7C63", HorseTack.Packs)),
        ("Mount_Black", () => Mounts.Horse("Mount_Black", "#2E2A2C", "#171416", "#2F4B6E", HorseTack.Dapples, "#E9E4D8")),
        ("Mount_Dilu", () => Mounts.Horse("Mount_Dilu", "#EDE6D8", "#B9B0A2", "#6B3E78", HorseTack.Tassels)),
        ("Mount_Shadow", () => Mounts.Horse("Mount_Shadow", "#7E858C", "#3B4046", "#2B211A", HorseTack.Barding)),
        ("Mount_RedHare", () => Mounts.Horse("Mount_RedHare", "#B03A26", "#3A100A", "#C8A150", HorseTack.Regalia)),
        ("Mount_Elephant", Mounts.Elephant),
        ("Weapon_Sword", () => CarriedProps.Standalone("Weapon_Sword", CarriedProps.Sword)),
        ("Weapon_Fan", () => CarriedProps.Standalone("Weapon_Fan", CarriedProps.Fan)),
        ("Weapon_Sword_Show", () => CarriedProps.OnStand("Weapon_Sword_Show", CarriedProps.Sword)),
        ("Weapon_Fan_Show", () => CarriedProps.OnStand("Weapon_Fan_Show", CarriedProps.Fan)),
    }.ToFrozenDictionary(m => "Model/" + m.Name, m => m.Make);

    /// <summary>The height of the player's woman and of a child, compared with the man.</summary>
    const float WomansScale = 0.93f, ChildsScale = 0.72f;

    public static void Register(World world) => world.Assets.Register(new ModelKind(recipes_));

    /// <summary>Creates a character with one section of each kind, a blob shadow and a collider for picking.</summary>
    public static SceneObject CreatePerson(Model model, SceneObject parent)
    {
        var person = model.Create(parent);
        person.LocalScale = new(model.Name switch { "Woman" => WomansScale, "Npc_Boy" => ChildsScale, _ => 1 });
        // Keeps the first child of each name prefix and turns later ones off: with prefixes A and
        // B, the children A1, A2 and B1 end up on, off and on. A child that matches no prefix
        // keeps its state. The shadow is added after the loop and so is not among these children.
        var shown = new HashSet<string>();
        foreach (var section in person.Children)
            if (DUModel.SMNPs.FirstOrDefault(p => section.Name.StartsWith(p, StringComparison.Ordinal)) is { } kind) section.IsActive = shown.Add(kind);
        AddShadow(person, 0.42f);
        var solid = person.Add<CapsuleCollider>();
        solid.Height = CharacterRig.Height;
        solid.Thickness = 0.35f;
        // Half the height up, so that the capsule stands on the figure's origin instead of
        // reaching below the ground.
        solid.Center = new(0, CharacterRig.Height / 2, 0);
        return person;
    }

    public static void AddShadow(SceneObject figure, float radius, float length = 1)
    {
        // The variable holds the renderer that Add returns, not the new object. As a child of the
        // figure the shadow shrinks with it: 0.42 under a boy scaled by 0.72 comes to about 0.3. A
        // length above 1 stretches it along z.
        var shadow = new SceneObject("CharShadow", figure) { LocalPosition = new(0, 0.03f, 0),
            LocalScale = new(radius, 1, radius * length) }.Add<MeshRenderer>();
        var look = figure.World.Client.Find<ShadowAssets>() ?? Make(figure.World);
        shadow.Mesh = look.Disc;
        shadow.Material = look.Material;
    }

    /// <summary>Shared by the whole world, so that all shadows are batched.</summary>
    static ShadowAssets Make(World world)
    {
        var look = new ShadowAssets(DiscMesh.Make("shadow", 10, new(0.1f, 0.06f, 0.05f, 0.55f)), new("glow") { Blend = BlendMode.Alpha, Order = -10 });
        // Without this, Find would miss each time and every figure would get its own mesh and
        // material.
        world.Client.Set(look);
        return look;
    }

    sealed record ShadowAssets(Mesh Disc, Material Material);
}
