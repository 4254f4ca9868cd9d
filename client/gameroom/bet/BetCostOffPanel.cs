/// <summary>The discount's banner on a canvas panel.</summary>
public sealed class BetCostOffPanel : BetCostRatioPanel;
