/*
 * Checks the helpers that judge typed text and those that translate between enumeration values and
 * their names. The text forms share one theory, which finds the method by name and runs it over
 * accepted and refused samples.
 */
using System.Net;
using Game.Config;
using Game.OutOfReach;

namespace Game.Tests.OutOfReach;

public sealed class InputFormTests : TestGame
{
    [Theory]
    [InlineData(nameof(RegexHelper.IsChineseCh), "你好", "你a")]
    [InlineData(nameof(RegexHelper.IsPhone), "(010)-12345678|0755 1234567|01012345678", "(010 12345678|110-12345678")]
    [InlineData(nameof(RegexHelper.IsMobilePhone), "13123456789", "14123456789|131234567890")]
    [InlineData(nameof(RegexHelper.IsNumber), "-3|3.25", "3.|.5|3\n")]
    [InlineData(nameof(RegexHelper.IsNotNagtive), "0|12", "-1")]
    [InlineData(nameof(RegexHelper.IsUint), "010", "000")]
    [InlineData(nameof(RegexHelper.IsEnglisCh), "aZ", "a1|ä")]
    [InlineData(nameof(RegexHelper.IsNumAndEnCh), "a1", "a_1")]
    [InlineData(nameof(RegexHelper.IsEmail), "a-b.c@mail.test|a@[10.0.0.1]", "a@test|a b@mail.test")]
    [InlineData(nameof(RegexHelper.IsURL), "https://a-b.test?x=1", "a.test|https://a.test/path")]
    [InlineData(nameof(RegexHelper.IsIPv4), "10.0.0.255|1.2", "1.256|1..2|1.99999999999999999999")]
    [InlineData(nameof(RegexHelper.IsIPV6), "1:2:3:4:5:6:7:8|::1|fe80::1:2", "1:2:3:4:5:6:7:8:9|1:2:3:4:5:6:7:A|1::2::3|1:::2")]
    public void EachFormTakesItsOwnAndNeverNothing(string form, string taken, string refused)
    {
        Func<string, bool> takes = typeof(RegexHelper).GetMethod(form)!.CreateDelegate<Func<string, bool>>();

        // The last bar adds an empty text to the samples, so no form may accept nothing. For
        // "0|12" and "-1" the candidates are 0, 12, -1 and "", and just 0 and 12 may remain, in
        // this order.
        Assert.Equal(taken.Split('|'), $"{taken}|{refused}|".Split('|').Where(takes));
    }

    /// <summary>
    /// A tab is not a blank here, unlike in string.IsNullOrWhiteSpace.
    /// </summary>
    [Fact]
    public void OnlyBlanksAreNothing() =>
        Assert.Equal([true, true, true, false], new[] { null, "", "  ", " \t" }.Select(TypeExtend.IsNullOrWhiteSpace));

    [Fact]
    public void AnEnumerationIsKnownOnceLoadedUnlessAValueHasTwoNames()
    {
        Assert.Null(EnumHelper.GetEnumStr(Channel.IOS));

        // Loading a type twice or passing one that is no enumeration must not throw.
        // HttpStatusCode has values with two names, such as 300.
        Array.ForEach([typeof(Channel), typeof(Channel), typeof(HttpStatusCode), typeof(string)], EnumHelper.LoadEnum);

        Assert.Equal(("IOS", Channel.vivo), (EnumHelper.GetEnumStr(Channel.IOS), EnumHelper.GetEnum<Channel>("vivo")));
        Assert.Null(EnumHelper.GetEnum<Channel>("Vivo"));
        // OK has a single name, yet the doubled values elsewhere keep the whole enumeration out.
        Assert.Null(EnumHelper.GetEnumStr(HttpStatusCode.OK));
    }
}
