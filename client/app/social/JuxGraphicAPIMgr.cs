using System.Text.Json.Nodes;

namespace Public;

/// <summary>Calls the social network's graph, which answers in JSON.</summary>
public static class JuxGraphicAPIMgr
{
    /// <param name="text">The answer, or the error.</param>
    public delegate void Result(bool isSuccess, string text, JsonObject? fields);

    public enum APIHttpMethod
    {
        GET,
        POST,
        DELETE,
    }

    /// <summary>An answer that is no JSON object is not reported.</summary>
    public static void GraphAPI(string query, APIHttpMethod method, Result callback) =>
        SocialNetwork.Graph(
            $"{method}",
            query,
            result =>
            {
                var fields = JuxFB.JsonDeserialize(result.Raw);
                if (result.Cancelled || result.Error != "")
                    callback(false, result.Error, fields);
                else if (fields != null)
                    callback(true, result.Raw, fields);
            }
        );
}
