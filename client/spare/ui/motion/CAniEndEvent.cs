using Engine;

/// <summary>Hides an animated object when its animator enters a state that means the end, and then tells so.</summary>
public class CAniEndEvent : Component
{
    public delegate void VoidDelegate();

    public event VoidDelegate? m_funEnd;

    /// <summary>The state that ends the animation.</summary>
    public string EndState = "";

    protected override void OnCreated() => Node.Need<Animator>().StateEntered.Add(OnStateEnter);

    private void OnStateEnter(string state)
    {
        if (state != EndState)
            return;
        Node.Active = false;
        m_funEnd?.Invoke();
    }
}
