/*
 * Keeps a name and a head, starts to send them, perhaps chooses anew before the upload arrives,
 * and then checks what UnsentChoices writes over an account with older values.
 */
using Game.Cloud;

namespace Player.Tests.Cloud;

public sealed class UnsentChoicesTests : PlayerTest
{
    /// <summary>At a login the account's name and head win, but not over those that it hasn't been told.</summary>
    [Theory]
    [InlineData(null, null, "Old", "1")]
    [InlineData("Newest", null, "Newest", "2")]
    [InlineData(null, "3", "New", "3")]
    public void WhatIsChosenDuringAnUploadIsStillToBeSent(string? name, string? head, string nameThen, string headThen)
    {
        Start();
        UnsentChoices.KeepName("New");
        UnsentChoices.KeepHead("2");
        // Send hands back what is to be called on arrival. If nothing changed in between, the
        // account's "Old" and "1" stand. One new choice keeps both unsent: with head "3" the name
        // "New" is written too.
        Action arrived = UnsentChoices.Send();
        if (name is not null)
        {
            UnsentChoices.KeepName(name);
        }

        if (head is not null)
        {
            UnsentChoices.KeepHead(head);
        }

        arrived();

        var account = new CloudGameUser { DisplayName = "Old", HeadUrl = "1" };
        UnsentChoices.WriteInto(account);
        Assert.Equal((nameThen, headThen), (account.DisplayName, account.HeadUrl));
    }
}
