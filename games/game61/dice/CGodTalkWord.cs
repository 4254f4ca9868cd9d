/*
 * Joins one god's figure, speech bubble and mood picture for CDiceGame. One index picks both the
 * written line and the voice in gods.Say, so reordering a text table parts the words from their
 * voices. The seat picks from the tables here, while God is the number that goes to the shared
 * Gods. Reset has to come before each scene, because MakeFace leaves a face looping.
 */
using Engine;
using Games.Kit;

namespace Game61;

/// <summary>A god at the dice table: his words, and the face that he makes at the outcome.</summary>
public sealed class CGodTalkWord
{
    /// <summary>The lines of each kind that a god knows.</summary>
    public const int Lines = 4;

    /// <summary>
    /// Names both a picture and an act, as MakeFace uses one string for the two; the unhappy faces
    /// follow the same rule.
    /// </summary>
    private const string Happy = "Happy";

    /// <summary>By seat: two greetings, and two calls before the roll.</summary>
    private static readonly string[][] GodTalk =
    [
        ["老夫的仙桃熟啦！", "薑還是老的辣！", "仙桃，來個六！", "看老夫的手氣！"],
        ["跟我去尋寶吧！", "福氣在我這邊！", "福星高照，開！", "大！大！大！"],
        ["免費遊戲包在我身上", "本官今日必勝！", "步步高升，起！", "六六大順！"],
    ];

    /// <summary>
    /// CDiceGame draws indices below Lines, so each table of outcomes needs that many entries.
    /// </summary>
    private static readonly string[] WinTalk = ["承讓承讓！", "哈哈，是我贏啦！", "好運擋不住！", "貴客，隨我來！"];
    private static readonly string[] LoseTalk =
    [
        "唉呀，差一點！",
        "下回一定贏你！",
        "這骰子不聽話……",
        "嗚，我的福氣……",
    ];
    private static readonly string[] DrawTalk = ["不分高下！", "人人有獎！", "一起上吧！", "皆大歡喜！"];

    /// <summary>By seat.</summary>
    private static readonly string[] UnhappyFaces = ["Sad", "Cry", "Angry"];

    private readonly Gods gods;
    private readonly int seat;
    private readonly Character figure;
    private readonly Sprite mood;

    /// <param name="seat">From the left: the gods of long life, of blessing and of rank.</param>
    public CGodTalkWord(SlotScene kit, Gods gods, Node back, Node front, int seat, float x)
    {
        (this.gods, this.seat) = (gods, seat);
        // God is worked out from the seat, so the field has to be set before this line.
        figure = gods.Add(back, God, x, 10, 290);
        figure.Add(
            Acts.Attack("roll", 0.5f, reach: 30),
            Acts.Cheer(Happy),
            Acts.Sleep("Sad"),
            Acts.Sleep("Cry", 0.5f),
            Acts.Hurt("Angry", 0.8f)
        );
        mood = front.AddSprite(Happy, x - 104, 184, 76, 76, kit.Bundle);
        mood.Node.Beating(1.25f);
        Bubble = new(kit, front, x + 40, 190);
    }

    public SpeechBubble Bubble { get; }

    /// <summary>
    /// Seat 0 gives Gods.LongLife and the next seats count on from there; the remainder wraps a
    /// number past the last board back to 0.
    /// </summary>
    public int God => (seat + Gods.LongLife) % Rules.Boards;

    public void Reset()
    {
        Bubble.Hide();
        mood.Node.Active = false;
        figure.Play(Acts.IdleName, loop: true);
    }

    public void Roll() => figure.Play("roll");

    public void MakeFace(bool hasWon)
    {
        (mood.Node.Active, mood.SpriteName) = (true, hasWon ? Happy : UnhappyFaces[seat]);
        figure.Play(mood.SpriteName, loop: true);
    }

    public void setTypeTalk(int index, bool mute)
    {
        Bubble.Open(GodTalk[seat][index]);
        if (!mute)
            gods.Say(God, "talk", index);
    }

    public void setWinOrLose(bool win, int index)
    {
        // The winning arm stands first, so the special lines concern losers alone: with index 0,
        // seat 2 has words of its own while seat 1 says LoseTalk[0]. The voice below takes the
        // same index either way.
        Bubble.Open(
            (win, seat, index) switch
            {
                (true, _, _) => WinTalk[index],
                (_, 0, 3) => "老了，不中用了……",
                (_, 2, 0) => "豈有此理！",
                _ => LoseTalk[index],
            }
        );
        gods.Say(God, win ? "win" : "lose", index);
    }

    public void setDraw(int index)
    {
        Bubble.Open(DrawTalk[index]);
        gods.Say(God, "draw", index);
    }
}
