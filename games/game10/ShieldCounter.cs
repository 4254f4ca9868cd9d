using System.Collections;
using Engine;
using MultiplyingWilds;

namespace Game10;

/// <summary>A round shield that fades in with its number while its title is written.</summary>
public sealed class ShieldCounter : NewFreeSpinMgr
{
    private const int Tick = 10;

    private Sprite? m_Shine;
    private bool m_bIsShine;

    /// <summary>From the first award on, light shines from behind the shield once it is there.</summary>
    public void SetStartShining(int left)
    {
        m_bIsShine = true;
        SetStart(left);
    }

    /// <summary>Another number on the shield that is there.</summary>
    public void SetNum(int left)
    {
        ShowShield(1);
        Show(left, Rise(share => Number.Alpha = share));
    }

    protected override IEnumerator Appear()
    {
        (Title.Kind, Title.Fill) = (SpriteKind.Filled, FillKind.Horizontal);
        yield return Rise(share =>
        {
            ShowShield(share);
            Number.Alpha = share;
        });
        if (m_bIsShine)
            m_Shine ??= AddShine();
    }

    private void ShowShield(float share)
    {
        (Title.FillAmount, Ground.Alpha) = (share, share);
        if (m_Shine != null)
            m_Shine.Alpha = share;
    }

    private Sprite AddShine()
    {
        var shine = Node.AddNode("Shine");
        shine.SiblingIndex = 0;
        shine.AddRays(0, 0, 380, "#a8e0ff");
        return shine.Add<Sprite>();
    }

    private static IEnumerator Rise(Action<float> set)
    {
        for (var timer = 0; timer <= Tick; timer++)
        {
            set((float)timer / Tick);
            yield return null;
        }
    }
}
