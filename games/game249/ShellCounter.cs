/*
 * Plays a short entrance clip when the counter appears, and holds the Appear coroutine until that
 * clip has ended.
 */
using System.Collections;
using Engine;
using MultiplyingWilds;

namespace Game249;

/// <summary>A shell that opens on its number.</summary>
public sealed class ShellCounter : NewFreeSpinMgr
{
    private static readonly Clip m_ShowAni = new Clip()
        .ScaleY((0, 0.1f), (0.3f, 1, Ease.OutBack))
        .On("Number")
        .Alpha((0, 0), (0.1f, 1))
        .Scale((0, 1.8f), (0.3f, 1, Ease.OutQuad));

    protected override IEnumerator Appear()
    {
        // A counter can appear repeatedly, so the player from an earlier time is used again.
        var player = Node.Get<ClipPlayer>() ?? Node.Add<ClipPlayer>();
        player.Play(m_ShowAni);
        yield return Wait.While(() => player.IsPlaying);
    }
}
