/*
 * Builds every figure on the skeleton from CharacterRig, then adds named sections for face, hair
 * and clothes. The two player models carry several sections of a kind, and DUModel.applySection
 * later shows one and hides the others, so their names must begin with the SMNP prefixes there.
 * Town figures go through Make and have one fixed look, with plain section names that match none
 * of those prefixes. Props are sections too, bound to a hand, the back, the hips or the chest so
 * that they follow that joint in each clip.
 */
namespace Banners;

/// <summary>The two player models with all their outfits, and the town NPC models.</summary>
public static class CharacterModels
{
    /// <summary>
    /// The single face section is shared by three heads and three outfits, which can be combined
    /// freely. A section's full name must equal the mesh name in the section table to be shown.
    /// </summary>
    public static Model Man()
    {
        var man = CharacterRig.CreateSkeleton("Man");
        CharacterRig.Face(man, "Man_face_1");
        Hair.Knot(man["Man_head_1", "head"], "#231C1A", "#A5342B");
        Hair.Knot(man["Man_head_2", "head"], "#A8A49C", "#2F4B6E");
        // This beard belongs to the second hair section, not to the face, so it appears and
        // vanishes with that hair. Both lookups must give the same builder, or the offset would
        // not apply to the beard.
        using (man["Man_head_2", "head"].At(new(0, -0.13f, 0.1f), new(-8, 0, 0)))
            man["Man_head_2", "head"].Paint("#C9C5BD").Frustum(0.03f, 0.02f, 0.13f, 0.05f, 0.21f);
        Hair.Helmet(man["Man_head_3", "head"], "#8B8E93", "#A5342B");
        new Clothing("#2F4B6E", "#F0D9A0", "#A5342B").Build(man, "Man_Equip_1");
        new Clothing("#5A2A26", "#C8A150", "#2B211A") { Armour = "#6B6E73" }.Build(man, "Man_Equip_2");
        new Clothing("#8E2F26", "#F0D9A0", "#F0D9A0") { Armour = "#C8A150", Boots = "#4A2C22" }.Build(man, "Man_Equip_3");
        return man.Build();
    }

    /// <summary>
    /// Works as Man does, but with Width below 1, which narrows torso and sleeves while the joints
    /// stay where they are. At 0.82 the shoulders are 0.44 * 0.82 = 0.36 wide.
    /// </summary>
    public static Model Woman()
    {
        var woman = CharacterRig.CreateSkeleton("Woman");
        CharacterRig.Face(woman, "Woman_face_1", "#F2D2B4", lips: "#B8433E");
        Hair.Tail(woman["Woman_head_1", "head"], "#231C1A", "#A5342B");
        Hair.Buns(woman["Woman_head_2", "head"], "#2A1F24", "#3E7C63");
        Hair.Flowers(woman["Woman_head_3", "head"]);
        new Clothing("#C25B4B", "#F4E3C0", "#F4E3C0") { Width = 0.82f }.Build(woman, "Woman_Equip_1");
        new Clothing("#6FA08A", "#F4EBDD", "#2F5E4C") { Width = 0.84f, IsLong = true }.Build(woman, "Woman_Equip_2");
        new Clothing("#7C4A8C", "#F0D9A0", "#C8A150") { Width = 0.84f, IsLong = true }.Build(woman, "Woman_Equip_3");
        return woman.Build();
    }

    /// <summary>A figure of the town. Hair, hat and clothes are those of its portrait in people.txt.</summary>
    static Model Make(string name, Clothing outfit, Action<MeshBuilder> hair, bool isWoman = false, string? beard = null, string? moustache = null,
        Action<ModelBuilder>? more = null)
    {
        // Face, hair and body become separate sections on the same skeleton. The extra parts come
        // last and may use any joint that CreateSkeleton made.
        var person = CharacterRig.CreateSkeleton(name);
        // Only women get painted lips, and null leaves a part out. A beard without a moustache
        // colour still brings a moustache in the beard's colour.
        CharacterRig.Face(person, "face", isWoman ? "#F2D2B4" : CharacterRig.Skin, isWoman ? "#B8433E" : null, beard, moustache);
        hair(person["hair", "head"]);
        outfit.Build(person, "body");
        more?.Invoke(person);
        return person.Build();
    }

    public static Model HuangYueying() => Make("Npc_HuangYueying", new("#D9B04A", "#3E7C63", "#3E7C63") { IsLong = true, Width = 0.84f },
        h => Hair.Buns(h, "#8A5226", "#3E9C80"), isWoman: true, more: p => CarriedProps.Fan(p["fan", "RightHand"]));

    /// <summary>
    /// The Back joint is tilted by 35 degrees, so the sword hangs aslant without any turn here.
    /// </summary>
    public static Model XuShu() => Make("Npc_XuShu", new("#5F7F8C", "#2F4B57", "#2F4B57") { IsLong = true },
        h => Hair.StrawHat(h), beard: "#2B211A", more: p => CarriedProps.Sword(p["sword", "Back"]));

    public static Model Postmaster() => Make("Npc_Postmaster", new("#5E7C96", "#B23A2E", "#2B211A"),
        h => Hair.Scholar(h, "#3A3640"), moustache: "#2B211A", more: p =>
        {
            var bag = p["bag", "hips"];
            // The offset puts the bag on the +x side, the side of the right leg. The second box is
            // 0.01 wider than the bag, so it shows on the surface instead of being buried in it.
            using (bag.At(new(0.27f, -0.28f, 0), new(0, 0, 6))) bag.Paint("#8A5A34").Box(0.1f, 0.24f, 0.3f).Paint("#C8A150").Box(0.11f, 0.03f, 0.06f);
        });

    public static Model Smith() => Make("Npc_Smith", new("#7A5B45", "#4A3626", "#2B211A") { Apron = "#3B2A20", Width = 1.22f },
        h => Hair.Kerchief(h, "#D8D0BC"), beard: "#2B211A", more: p =>
        {
            var hammer = p["hammer", "RightHand"];
            // The quarter turn lays the shaft along z, from -0.14 to 0.3. The head below sits at
            // 0.28, so the shaft ends inside it.
            using (hammer.At(new(0, -0.05f, -0.14f), new(90, 0, 0))) hammer.Paint("#6B4A33").Box(0.035f, 0.44f, 0.035f);
            using (hammer.At(new(0, -0.11f, 0.28f))) hammer.Paint("#55595E").Box(0.11f, 0.13f, 0.2f);
        });

    public static Model Official() => Make("Npc_Official", new("#A5342B", "#F0D9A0", "#2B211A") { IsLong = true, Width = 1.05f },
        h => Hair.Official(h, "#8F8A84"), beard: "#8F8A84", more: p => CarriedProps.Scroll(p["scroll", "LeftHand"]));

    public static Model Farmer() => Make("Npc_Farmer", new("#9C8A68", "#7A6A4E", "#5B4A34") { Boots = "#8A7350" },
        h => Hair.StrawHat(h, "#D8D4CA"), beard: "#D8D4CA", more: p =>
        {
            var hoe = p["hoe", "RightHand"];
            // The shaft runs from 0.55 below the hand to 0.95 above it, and the blade starts at
            // 0.9 to overlap its end.
            using (hoe.At(new(0, -0.55f, 0.04f))) hoe.Paint("#8A6A42").Box(0.035f, 1.5f, 0.035f);
            using (hoe.At(new(0, 0.9f, 0.12f), new(20, 0, 0))) hoe.Paint("#6B6E73").Box(0.13f, 0.03f, 0.22f);
        });

    public static Model Merchant() => Make("Npc_Merchant", new("#4B3268", "#C8A150", "#C8A150") { IsLong = true, Width = 1.2f },
        h => Hair.Kerchief(h, "#2F6B60"), beard: "#3A2418", more: p =>
        {
            var cloak = p["cloak", "chest"];
            // It starts 0.7 below the chest joint and is 1.05 long, so its upper edge ends near
            // 0.35, just above the arm joints at 0.32.
            using (cloak.At(new(0, -0.7f, -0.2f), new(6, 0, 0))) cloak.Paint("#2E2342").Frustum(0.66f, 0.06f, 0.42f, 0.1f, 1.05f);
        });

    public static Model Scholar() => Make("Npc_Scholar", new("#C9C4B2", "#4A4650", "#4A4650") { IsLong = true },
        h => Hair.Scholar(h, "#3A3532", "#C9C5BD"), beard: "#E4E0D6", more: p => CarriedProps.Scroll(p["scroll", "RightHand"]));

    public static Model Groom() => Make("Npc_Groom", new("#8A6440", "#4F7A9A", "#5B3A26") { Boots = "#4A2C22" },
        h => Hair.FurHat(h, "#A08058", "#4F7A9A"));

    public static Model Villager() => Make("Npc_Villager", new("#A9745A", "#E9DCC0", "#5B4A34") { IsLong = true, Width = 0.84f, Apron = "#D8CBB0" },
        h => Hair.Kerchief(h, "#6F8A78"), isWoman: true);

    /// <summary>
    /// The skeleton is the same as for adults; only the narrow clothes make him slighter.
    /// </summary>
    public static Model Boy() => Make("Npc_Boy", new("#3E7C63", "#F0D9A0", "#A5342B") { Width = 0.74f }, h => Hair.Buns(h, "#231C1A", "#A5342B"));

    public static Model Apprentice() => Make("Npc_Apprentice", new("#46617A", "#4A3626", "#2B211A") { Apron = "#4A372B", Width = 0.9f },
        h => Hair.Headband(h, "#E8E0D0"));

    public static Model Refugee() => Make("Npc_Refugee", new("#5E4C3C", "#5E584E", "#4A443B") { Width = 0.9f }, h => Hair.Knot(h, "#DAD6CC", "#5E584E"),
        beard: "#DAD6CC", more: p =>
        {
            var bundle = p["bundle", "Back"];
            // Moved back by half its depth of 0.24, so that the bundle lies behind the joint and
            // not inside the chest.
            using (bundle.At(new(0, 0, -0.12f))) bundle.Paint("#B39B74").Box(0.42f, 0.34f, 0.24f);
        });

    public static Model Diaochan() => Make("Npc_Diaochan", new("#D98A9C", "#6B3E78", "#6B3E78") { IsLong = true, Width = 0.82f }, Hair.Flowers, isWoman: true);

    public static Model ZhangLiao() => Make("Npc_ZhangLiao", new("#33507A", "#C8A150", "#2B211A") { Armour = "#5C6873" },
        h => Hair.Helmet(h, "#3E5F94", "#E9E4D8"), moustache: "#2B211A");

    public static Model ZhaoYun() => Make("Npc_ZhaoYun", new("#E9E6DF", "#3F6FA8", "#3F6FA8") { Armour = "#C9D0D6" },
        h => Hair.Helmet(h, "#C5CDD6", "#3F6FA8"), more: p => CarriedProps.Sword(p["sword", "Back"]));
}
