/*
 * Adds a shaking page to the shared meteor view and plugs in this game's sounds and meteors.
 * Prepare makes the sounds and the hidden word; BeforeFinalScore uses both, one step a frame, and
 * ends at once if no super win is to be shown.
 */
using System.Collections;
using Engine;
using Games.MeteorWilds;

namespace Game242;

/// <summary>Before a great win the whole page shakes, with a BOOM.</summary>
public sealed class NormalView : Games.MeteorWilds.NormalView
{
    private const int g_iShakeDuration = 30;
    private const float Shake = 12;

    private SoundMgr sounds = null!;
    private Node boom = null!;

    protected override ViewSounds Sounds => sounds;

    protected internal override void OnRoundEnd() => SoundMgr.SpinEnds();

    protected override void Prepare()
    {
        // Set before base.Prepare, so that Sounds is not null if the base asks for it there.
        sounds = new(Kit);
        base.Prepare();
        boom = Kit.Amounts.AddSprite("boom", atlas: Kit.Bundle).Node;
        boom.Active = false;
    }

    protected override MeteorMgr CreateMeteors() => new Rescue(Kit);

    protected override IEnumerator BeforeFinalScore()
    {
        if (!Panel.IsNeedShowSuperWin())
            yield break;
        sounds.Shaking();
        boom.Active = true;
        for (var tick = 0; tick < g_iShakeDuration; tick++)
        {
            // Scenery and word get the same offset and so move together; the line after the loop
            // puts the scenery back.
            Kit.Scenery.LocalPosition = boom.LocalPosition = new(Maths.RandomFloat(-Shake, Shake), 0, 0);
            var size = Ease.OutElastic.At((float)tick / g_iShakeDuration);
            boom.LocalScale = new(size, size, 1);
            if (tick is 1 or 16)
                Device.Vibrate();
            yield return null;
        }
        (Kit.Scenery.LocalPosition, boom.Active) = (default, false);
    }
}
