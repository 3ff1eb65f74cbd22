namespace Banners;

static class Discounts
{
    /// <summary>Chinese discounts name the tenths left to pay; English ones the percentage saved.</summary>
    public static string Text(float factor) => StringUtil.ToLocal("ui_pay_discount",
        Localization.lang is Localization.Lang.Chinese ? StringUtil.RetainDecimal(factor * 10, 1) : StringUtil.RetainDecimal((1 - factor) * 100, 0));
}
