/// <summary>The shop's next special look, as it is downloaded.</summary>
public sealed class ShopStyleSetting
{
    public ShopStyleData styleData { get; set; } = new();

    /// <summary>The style if it is its time, else none.</summary>
    public ShopStyleData? TryGetNowFitStyle(DateTime now) =>
        styleData.StartDate <= now && now < styleData.EndDate ? styleData : null;
}
