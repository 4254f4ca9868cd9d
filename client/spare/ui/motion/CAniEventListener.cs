using Engine;

/// <summary>Hands the texts that lie in the object's animation on to whoever steps a presentation by them.</summary>
public class CAniEventListener : Component
{
    public delegate void FUNDEF_AniEvent(string text);

    public event FUNDEF_AniEvent? m_funAniEvent;

    public void onAniEvent(string text) => m_funAniEvent?.Invoke(text);

    protected override void OnCreated()
    {
        Node.Get<Animator>()?.AniEvent.Add(onAniEvent);
        Node.Get<ClipPlayer>()?.AniEvent.Add(onAniEvent);
    }
}
