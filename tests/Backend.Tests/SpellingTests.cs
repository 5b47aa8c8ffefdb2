/*
 * Registers a social name for one player, lets another player search for it in a second spelling
 * and checks the status: 200 if the backend takes both for one name, 404 if it does not. The
 * theories hold the pairs, and Find runs each lookup.
 */
namespace Backend.Tests;

/// <summary>What is one name to a player, however it was typed.</summary>
public sealed class SpellingTests
{
    /// <summary>
    /// Both orders are tried, because a backend that evened out just the stored or just the typed
    /// name could pass in one of them.
    /// </summary>
    [Theory]
    [InlineData("Marigold", "mariGOLD")]
    [InlineData("Anna Lee", "  anna \u3000lee ")]
    [InlineData("José", "JOSE\u0301")]
    [InlineData("Việt", "vie\u0302\u0323t")]
    [InlineData("Việt", "vie\u0323\u0302t")]
    [InlineData("Mari77", "ＭＡＲＩ７７")]
    [InlineData("Işıl", "IŞIL")]
    [InlineData("İrem", "irem")]
    [InlineData("Großmann", "GROSSMANN")]
    [InlineData("Großmann", "GROẞMANN")]
    [InlineData("Νίκος", "ΝΊΚΟΣ")]
    [InlineData("Юлий", "юлии\u0306")]
    [InlineData("ガーベラ", "カ\u3099ーヘ\u3099ラ")]
    [InlineData("한국사람", "\u1112\u1161\u11ab\u1100\u116e\u11a8\u1109\u1161\u1105\u1161\u11b7")]
    public void IsNoDifference(string one, string other) => Assert.Equal((200, 200), (Find(one, other), Find(other, one)));

    [Theory]
    [InlineData("José", "Jose")]
    [InlineData("Anna Lee", "AnnaLee")]
    [InlineData("Marigold", "Marigolds")]
    [InlineData("さくらい", "サクライ")]
    public void IsAnotherName(string one, string other) => Assert.Equal(404, Find(one, other));

    /// <summary>
    /// Each call opens a cloud of its own, so a name connected for an earlier pair can't be the one
    /// that is found.
    /// </summary>
    private static int Find(string connected, string typed)
    {
        using var cloud = new TestCloud();
        cloud.Join("ann").Ask("PUT users/me", new JsonObject { ["loginName"] = "social-1", ["NewSocialUser"] = 1, ["SocialName"] = connected }.ToJsonString());
        return cloud.Stranger().Send("POST users/find", new JsonObject { ["loginName"] = "social-2", ["SocialName"] = typed }.ToJsonString()).Status;
    }
}
