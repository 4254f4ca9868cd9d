using System.Collections;
using System.Numerics;
using Engine;
using Games.Kit;

namespace Game215;

/// <summary>The six reels that stand and the one that lies on them. All it does is a routine, to wait for.</summary>
public sealed class ReelController
{
    public const int CellWidth = 104;

    private const float betweenReelStopTime = 0.2f;
    private const int LyingHeight = 76;

    /// <summary>From the middle of the others.</summary>
    private const int LyingY = 246;

    private readonly SoundHolder sounds;
    private readonly Reel[] allReels;
    private readonly Particles shards;

    /// <summary>What the reels show, or will stop on.</summary>
    private Icon[][] resting = [.. Enumerable.Range(0, GameData.reelCount).Select(_ => new Icon[GameData.LyingCells])];
    private int landed;
    private int freeGameRun;
    private bool isStopSequecially;

    public ReelController(SlotScene kit, SoundHolder sounds)
    {
        this.sounds = sounds;
        var area = kit.Shape.Area;
        var lyingArea = Rect.Around(new(0, LyingY), new(GameData.LyingCells * CellWidth, LyingHeight));
        var lying = SlotScene.AddLayer(kit.Board, "LyingReel", 2);
        var window = lying.Need<Panel>();
        (window.Clipping, window.BaseClip) = (Clipping.Soft, lyingArea);
        allReels =
        [
            .. Enumerable
                .Range(0, GameData.verticleReelCount)
                .Select(reel => new Rect(area.X + reel * CellWidth, area.Y, CellWidth, area.Height))
                .Select(place => Reel.Create(kit.Reels, kit.Bundle, place, isHorizontal: false)),
            Reel.Create(lying, kit.Bundle, lyingArea, isHorizontal: true),
        ];
        foreach (var reel in allReels[..GameData.verticleReelCount])
            reel.HitGround.Add(PlayStopSound);
        shards = kit.AddBurst(kit.Front, "shard_0", "shard_1", "shard_2");
    }

    public bool AreAllReelsMaxSpeed => Array.TrueForAll(allReels, reel => reel.IsMaxSpeed);

    public bool IsAtRest => Array.TrueForAll(allReels, reel => reel.IsAtRest);

    /// <summary>Only what this bet can bring passes by, and no wild on the first reel.</summary>
    public void SetWhichIconsAreGolden(int totalBet)
    {
        Icon[] possible =
        [
            .. Enum.GetValues<Icon>().Skip((int)Icon.GoldenCoin).Select(icon => Paytable.Gild(icon, totalBet)),
        ];
        foreach (var reel in allReels)
            reel.PossibleIcons = possible;
        allReels[0].PossibleIcons = [.. possible.Where(icon => icon != Icon.Wild)];
    }

    public void SetIcons(Icon[][] icons)
    {
        resting = icons;
        foreach (var (reel, shown) in allReels.Zip(icons))
            reel.SetIcons(shown);
    }

    public void SetIcons(GameResultAnalyser.Result board) => SetIcons(ReelsOf(board));

    public void Spin()
    {
        sounds.PlaySound("reel", loop: true);
        foreach (var reel in allReels)
            reel.Spin();
    }

    /// <summary>Stops one after the other, or all at once for a player who can't wait.</summary>
    public IEnumerator Stop(GameResultAnalyser.Result board, bool sequentially)
    {
        (resting, freeGameRun) = (ReelsOf(board), board.continuousFreeGameIconCount);
        return Stop(sequentially);
    }

    /// <summary>Without a result, the reels come back to what they showed.</summary>
    public IEnumerator StopAsBefore()
    {
        freeGameRun = 0;
        return Stop(sequentially: true);
    }

    public IEnumerator Blink(GameResultAnalyser.Result board)
    {
        sounds.PlaySound("line");
        return Each(board.BurstingRows, (reel, rows) => allReels[reel].Strip.Blink(rows));
    }

    /// <summary>Tiles that have won break into pieces of their own size.</summary>
    public IEnumerator Burst(GameResultAnalyser.Result board)
    {
        sounds.PlaySound("burst");
        foreach (var place in board.Form.Places.Where(place => board.Bursting[board.Form.NumberOf(place)]))
        {
            var size = allReels[place.Column].Strip.ItemAt(place.Row).Height;
            (shards.Spread, shards.Size) = (new(CellWidth - 20, size * 0.7f), (size / 260f, size / 130f));
            shards.EmitAt(shards.Node.ToLocal(PositionOf(place)), 9);
        }
        return Each(board.BurstingRows, (reel, rows) => allReels[reel].Strip.Burst(rows));
    }

    public IEnumerator Replenish(GameResultAnalyser.Result board, GameResultAnalyser.Result next)
    {
        var icons = ReelsOf(next);
        return Each(board.BurstingRows, (reel, rows) => allReels[reel].Strip.Replenish(rows, icons[reel]));
    }

    public IEnumerator PlayFreeGameIconAnimation(GameResultAnalyser.Result board)
    {
        sounds.PlaySound("scatter_5");
        return Each(
            reel => [.. board.FreeGameIcons.Where(place => place.Column == reel).Select(place => place.Row)],
            (reel, rows) => allReels[reel].Strip.PlayFreeGameAnimation(rows)
        );
    }

    /// <summary>On the canvas.</summary>
    public Vector3 PositionOf(Place place) => allReels[place.Column].Strip.ItemAt(place.Row).Node.Position;

    private static Icon[][] ReelsOf(GameResultAnalyser.Result board) =>
        [.. Enumerable.Range(0, GameData.reelCount).Select(reel => board.Form.Column(board.icons, reel))];

    private IEnumerator Stop(bool sequentially)
    {
        (landed, isStopSequecially) = (0, sequentially);
        allReels[^1].Stop(resting[^1]);
        for (var reel = 0; reel < GameData.verticleReelCount; reel++)
        {
            allReels[reel].Stop(resting[reel]);
            if (sequentially)
                yield return Wait.Seconds(betweenReelStopTime);
        }
        yield return Wait.While(() => !IsAtRest);
        sounds.StopSound("reel");
    }

    /// <summary>Runs side by side on all reels that have anything to do, and ends with the last.</summary>
    private IEnumerator Each(Func<int, int[]> rowsOf, Func<int, int[], IEnumerator> play)
    {
        Routine[] running =
        [
            .. from reel in Enumerable.Range(0, GameData.reelCount)
            let rows = rowsOf(reel)
            where rows.Length > 0
            select allReels[reel].Run(play(reel, rows)),
        ];
        return Wait.While(() => !Array.TrueForAll(running, routine => routine.Done));
    }

    /// <summary>Neighbouring reels with free-game icons sound higher and higher. Those that stop together sound once.</summary>
    private void PlayStopSound()
    {
        landed++;
        if (isStopSequecially)
            sounds.PlaySound(landed > freeGameRun ? "reel_stop" : $"scatter_{Math.Min(landed, 5)}");
        else if (landed == 1)
            sounds.PlaySound(freeGameRun > 0 ? "scatter_1" : "reel_stop");
    }
}
