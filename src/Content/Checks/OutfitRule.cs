namespace Banners.Content;

/// <summary>Each piece of the player's outfit exists on his character: a weapon as an attachment, all else as a body section.</summary>
sealed class OutfitRule : IContentRule
{
    public void Check(ContentCheck content)
    {
        foreach (var (piece, location) in content.Rows<g_player_equipment>())
        {
            string target = piece.type == (byte)E_g_player_equipment_type.weapon ? "g_displayunit_attachment" : "g_displayunit_section";
            content.Require(content.Ids(target).Contains(piece.section_id), location, $"there is no {target} {piece.section_id}");
        }
    }
}
