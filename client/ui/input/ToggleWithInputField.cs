using Engine;

/// <summary>An answer in the player's own words: writing one switches the toggle on, and switching it off clears it.</summary>
public class ToggleWithInputField : Component
{
    public Toggle toggle = null!;
    public TextInput inputField = null!;

    public bool HasAnswer => toggle.Value && Answer.Length > 0;

    public string Answer => inputField.Value.Trim();

    public void ResetUI() => toggle.SetWithoutNotice(false);

    protected override void OnCreated()
    {
        toggle.Changed.Add(OnToggleChanged);
        inputField.Changed.Add(OnInputChanged);
    }

    private void OnToggleChanged(bool on)
    {
        if (on)
        {
            inputField.Select();
            return;
        }
        inputField.Deselect();
        inputField.SetWithoutNotice("");
    }

    private void OnInputChanged(string text)
    {
        if (text.Length > 0)
            toggle.Value = true;
        else
            toggle.SetWithoutNotice(false);
    }
}
