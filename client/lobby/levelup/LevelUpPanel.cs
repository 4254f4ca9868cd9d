using Engine;
using Public;

namespace LevelUp;

/// <summary>A page of the level's window, which goes on by itself if the player has asked for that or lets the machine play.</summary>
public abstract class LevelUpPanel : Component
{
    protected const float autoCloseSecond = 2;

    public LevelUpControl Control { protected get; set; } = null!;

    protected static bool IsAutoCloseChosen => XMain.instance?.localSetting.IfAutoCloseLevelUpPanel == true;

    protected bool ClosesByItself => IsAutoCloseChosen || PlayController.IsAutoPlay || Control.Owner.IsTableOnAuto;

    /// <summary>Starts or stops the wait, as <see cref="ClosesByItself"/> says now.</summary>
    public abstract void UpdateAutoCloseState();

    protected override void OnEnabled() => UpdateAutoCloseState();
}
