using Protocol;

namespace Tests.Server;

/// <summary>What other programs rely on, worked out without this code.</summary>
public sealed class ProtocolTests
{
    [Theory]
    [InlineData("", "00000014B8E9CC72")]
    [InlineData("F0", "00000014B6067BAD")]
    [InlineData("F081", "00000014BBEF4968")]
    [InlineData("F08192", "000000145312C922")]
    [InlineData("F08192A3", "00000014F0B9BB40")]
    [InlineData("F08192A3FF", "0000001448452EF8")]
    public void AnEnvelopeBeginsWithCommandAndHash(string message, string head) =>
        Assert.Equal(head + message, Convert.ToHexString(new Envelope(CmdId.GetAllLeaderboard, Convert.FromHexString(message)).Seal(1000)));

    [Fact]
    public void AnAccountsIdIsTheBeginningOfItsSecretsHash() => Assert.Equal("ba7816bf8f01cfea414140de5dae2223", Accounts.IdOf("abc"));

    [Fact]
    public void ListsHaveTheirNamesAndDatesBeginWithTheDay()
    {
        Assert.Equal(
            """{"topusers":[{"userId":"7","userName":"Ann","score":5,"eventTimer":9,"userAvatarId":2}]}""",
            JsonText.Of(new TopUsers([new("7", "Ann", 5, 9, 2)])));
        var schedule = JsonText.Read<EventSchedule>(
            """{"EventConfig":[{"Name":"Miner","StartDate":"02-03-2027 13:04:05","EndDate":"04-03-2027 00:00:00","New":1}]}""");
        Assert.Equal(new(2027, 3, 2, 13, 4, 5), schedule!.EventConfig[0].StartDate);
    }

    [Theory]
    [InlineData("")]
    [InlineData("{}")]
    [InlineData("""{"EventConfig":null}""")]
    [InlineData("""{"EventConfig":[{"Name":"Miner","StartDate":5,"EndDate":"soon"}]}""")]
    public void WhatIsNoScheduleIsNull(string text) => Assert.Null(JsonText.Read<EventSchedule>(text));
}
