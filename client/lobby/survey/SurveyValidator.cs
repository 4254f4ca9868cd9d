using Engine;
using static Lobby.FiveStarsQuestion;

namespace Lobby;

/// <summary>Tells whether the answers were thought about: the ratings differ, and the last fits the yes or no before them.</summary>
public static class SurveyValidator
{
    public static bool IsValid(IReadOnlyList<string> answers)
    {
        if (answers.Skip(1).Take(4).Distinct().Count() == 1)
            return false;
        if (answers[4] == nameof(SatisfyResult.普通))
            return true;
        switch (answers[0])
        {
            case YesOrNoQuestion.yesResult:
                return answers[4] is nameof(SatisfyResult.滿意) or nameof(SatisfyResult.非常滿意);
            case YesOrNoQuestion.noResult:
                return answers[4] is nameof(SatisfyResult.不滿意) or nameof(SatisfyResult.非常不滿意);
            default:
                Log.Error("判斷是否為有效問卷失敗");
                return true;
        }
    }
}
