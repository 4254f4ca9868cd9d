namespace House;

/// <summary>
/// Answers for features that the house does not have yet: nothing to collect, nothing new. A client that greets its
/// player step by step would otherwise wait for ever. They are given only where no feature answers.
/// </summary>
internal static class NeutralAnswers
{
    private static readonly (byte[] Question, byte[] Answer)[] Answers = [([0, 37, 0], [0, 37, 0, 0])];

    public static byte[]? To(byte[] payload) =>
        Array.Find(Answers, answer => payload.AsSpan().StartsWith(answer.Question)).Answer;
}
