namespace House;

/// <summary>
/// Answers for features that the house does not have yet: nothing to collect, nothing new. A client that greets its
/// player step by step would otherwise wait for ever. A feature that registers its command takes it over.
/// </summary>
internal sealed class NeutralAnswers : HouseService
{
    private static readonly (byte[] Question, byte[] Answer)[] Answers =
    [
        ([0, 14, 1], [0, 14, 1, 1]),
        ([0, 36, 1], [0, 36, 0]), // no daily bonus today ...
        ([0, 36, 2, 0], [0, 36, 5]), // ... and no more of it
        ([0, 37, 0], [0, 37, 0, 0]),
        ([0, 50], [0, 50, 1, 100, 0, 0]), // bets cost what they count
        ([0, 103, 3], [0, 103, 0]), // levels count
        ([0, 144, 0, 1], [0, 144, 0, 0, 0, 0]),
        ([0, 254, 100, 1], [0, 254, 100, 0]),
        ([0, 254, 31, 2], [0, 254, 31, 0, 0, 0]),
    ];

    public static int[] Commands => [.. Answers.Select(answer => (int)answer.Question[1]).Distinct()];

    public override void Received(byte[] payload)
    {
        foreach (var (question, answer) in Answers)
            if (payload.AsSpan().StartsWith(question))
            {
                Send(answer);
                return;
            }
    }
}
