using Engine;
using Games.Kit;

namespace Game228;

/// <summary>The game's notices. Free games and bonus end with the same one.</summary>
public sealed class MsgPanel
{
    /// <summary>Frames until auto play presses a button.</summary>
    public const int autoPlayWait = 150;

    /// <summary>Seconds that a notice without a button stays.</summary>
    public const float StayTime = 2.2f;

    public MsgPanel(SlotScene kit)
    {
        var look = new Notice("") { Light = "#ff6a70", Decorate = AddHoodAndRoses };
        var night = new Notice("")
        {
            Light = "#8aa0ff",
            Hero = "wolf",
            Unit = "次",
            Decorate = AddRoses,
        };
        freeGameEntry = new(kit, night with { Title = "免費遊戲", Button = "開始" });
        // its number is all the games that are left, not only the new ones
        freeGameAdded = new(kit, night with { Title = "免費遊戲增至" });
        bonusGameEntry = new(kit, look with { Title = "玫瑰花園", Text = "摘下花朵，為獎金加上倍數！" });
        freeGameExit = new(kit, look with { Title = "恭喜獲得", Button = "返回" });

        void AddHoodAndRoses(Node sheet)
        {
            sheet.Find("Hero")!.AddSprite("hood", 0, 124, atlas: kit.Bundle).Node.SiblingIndex = 0;
            AddRoses(sheet);
        }

        void AddRoses(Node sheet)
        {
            foreach (var side in (int[])[-1, 1])
            {
                var rose = sheet.AddSprite("flower_02", side * 262, -96, atlas: kit.Bundle);
                rose.Flip = side < 0 ? Flip.Horizontal : default;
                rose.Node.Swaying(6, 1.6f);
            }
        }
    }

    public TimedNotice freeGameEntry { get; }

    public TimedNotice freeGameAdded { get; }

    public TimedNotice bonusGameEntry { get; }

    public TimedNotice freeGameExit { get; }
}
