/*
 * Carries a text and, after it, whether it needs parsing.
 */
namespace Banners;

public partial class cs_world_msg_value
{
    public string value;
    public bool need_parse;
}
