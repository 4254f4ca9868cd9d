using Games.OneLine;

namespace Game71;

/// <summary>The root of the scene. The view sends the end of each round.</summary>
public sealed class GameMain : OneLineRoot
{
    protected override string DescribeWrongCount(long server, long client) =>
        $"結果與SERVER不合 AniFormat.iScore:{client} format.GameScore_Server:{server} icon:{string.Join(' ', Result!.IconsIndex)} Status:{Result.WinningStatus}";
}
