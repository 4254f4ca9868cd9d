/*
 * Gives the upper bar one place to show the pig, block its button, play its light clips and set
 * its hint.
 */
using Engine;

namespace Lobby.PiggyBank;

/// <summary>The pig in the upper bar, which every spin feeds.</summary>
public sealed class LobbyPig : Component
{
    public enum HintState
    {
        Normal,
        Full,
        Break,
    }

    // set by the bar's scene

    public Button m_colPiggyBank { get; set; } = null!;

    /// <summary>Has the clips "Notice" and "Full".</summary>
    public ClipPlayer m_antPiggyBankLight { get; set; } = null!;

    public Sprite showHint { get; set; } = null!;

    public bool Active
    {
        get => Node.Active;
        set => Node.Active = value;
    }

    public bool ColliderEnable
    {
        set => m_colPiggyBank.Interactable = value;
    }

    public void SetOnClickEvent(Action onClick)
    {
        m_colPiggyBank.Click.Set(onClick);
        // Added after the caller's own handler, so a click also takes the hint away, whatever
        // state it showed.
        m_colPiggyBank.Click.Add(() => showHint.Node.Active = false);
    }

    public void PlaySpinAni() => m_antPiggyBankLight.Play("Notice");

    public void PlayFullAni() => m_antPiggyBankLight.Play("Full");

    public void ShowHint(HintState state)
    {
        showHint.Node.Active = state != HintState.Normal;
        // The enum's names serve as sprite names, so renaming a member changes which sprite is
        // asked for.
        showHint.SpriteName = state.ToString();
    }
}
