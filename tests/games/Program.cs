namespace Tests.Games;

/// <summary>What this folder can do besides testing: see <c>./timeline</c> and <c>./evenings</c>.</summary>
internal static class Program
{
    private static int Main(string[] words) =>
        words is ["evening", .. var seeds] ? Evening.Play([.. seeds.Select(int.Parse)]) : Timeline.Play(words);
}
