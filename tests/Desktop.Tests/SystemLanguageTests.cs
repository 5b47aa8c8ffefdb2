/*
 * Checks how locale names, with hyphen or underscore, map to a language of the game, or to null if
 * none fits.
 */
using Game.Config;

namespace Desktop.Tests;

public sealed class SystemLanguageTests
{
    /// <summary>
    /// For Chinese the script outranks the region: HK gives Chinese with Hans but
    /// ChineseTraditional with Hant.
    /// </summary>
    [Theory]
    [InlineData("de_DE.UTF-8", Language.German)]
    [InlineData("pt-BR", Language.Portuguese)]
    [InlineData("fr", Language.French)]
    [InlineData("zh_CN.UTF-8", Language.Chinese)]
    [InlineData("zh-TW", Language.ChineseTraditional)]
    [InlineData("zh-Hant-HK", Language.ChineseTraditional)]
    [InlineData("zh-Hans-HK", Language.Chinese)]
    [InlineData("it_IT.UTF-8", null)]
    [InlineData("C.UTF-8", null)]
    [InlineData("", null)]
    public void ASystemsNameForALanguageIsUnderstood(string name, Language? language) => Assert.Equal(language, SystemLanguage.Named(name));
}
