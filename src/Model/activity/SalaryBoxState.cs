namespace Banners;

/// <summary>A box for a number of salary collections.</summary>
public sealed class SalaryBoxState(PlayerState ps, cs_salary_box s)
{
    readonly PlayerState ps_ = ps;

    public Action eventUpdate = delegate { };

    public SalaryBoxState(PlayerState ps, g_salary_box row) : this(ps, new cs_salary_box { box_id = row.id }) { }

    public byte id => s.box_id;
    public bool isGet => s.is_get;

    public void update(cs_salary_box record)
    {
        s = record;
        eventUpdate();
    }
}
