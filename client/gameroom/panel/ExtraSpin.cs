using Engine;

/// <summary>The badge of the usual panel.</summary>
public sealed class ExtraSpin : AExtraSpin
{
    public Label m_lbExtraSpinNum { get; set; } = null!;

    protected override void Write(string times) => m_lbExtraSpinNum.Text = times;
}
