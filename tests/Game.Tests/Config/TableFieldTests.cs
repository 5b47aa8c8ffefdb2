/*
 * Feeds table fields with texts that TableField must refuse and expects a FormatException for
 * each, both for an enum kind and for goods.
 */
using Game.Config;
using Game.Events;

namespace Game.Tests.Config;

public sealed class TableFieldTests
{
    [Theory]
    [InlineData("7")]
    [InlineData("-1")]
    [InlineData("DAILY")]
    public void AKindIsOneOfItsNumbers(string text) => Assert.Throws<FormatException>(() => TableField.Kind<ActivityType>(text));

    [Theory]
    [InlineData("")]
    [InlineData("silver:5")]
    public void GoodsGiveSomething(string text) => Assert.Throws<FormatException>(() => TableField.Goods(text));
}
