/*
 * Compares the JSON that clauses and queries write, character by character, so the order of the
 * keys and the parts left out count too. One test covers a whole query, one the form of single
 * clauses, and one the input that is refused while a clause or query is still being built. Nothing
 * is sent, so neither a server nor a running game is needed.
 */
using Game.Cloud;

namespace Game.Tests.CloudClient;

public sealed class QueryTests
{
    private static readonly CloudClause One = CloudClause.Equals("a", 1);

    [Fact]
    public void AQueryIsSentInItsExactForm()
    {
        // The limit and the pagination key land beside bucketQuery, while the clause and the sort
        // order land inside it.
        var query = new CloudQuery(CloudClause.And(CloudClause.Equals("Level", 7), CloudClause.GreaterThanOrEqual("Sentiment", 0))) { Limit = 200, NextPaginationKey = "200/0" };
        query.SortByDesc("Sentiment");

        Assert.Equal(
            """{"bucketQuery":{"clause":{"type":"and","clauses":[{"type":"eq","field":"Level","value":7},{"type":"range","field":"Sentiment","lowerLimit":0,"lowerIncluded":true}]},"orderBy":"Sentiment","descending":true},"paginationKey":"200/0","bestEffortLimit":200}""",
            query.ToString());
        // Without a clause the query asks for all, and an unset sort, limit or key is left out
        // instead of being written as null.
        Assert.Equal("""{"bucketQuery":{"clause":{"type":"all"}}}""", new CloudQuery().ToString());
    }

    [Fact]
    public void EachClauseHasItsForm()
    {
        (CloudClause Clause, string Json)[] cases =
        [
            (CloudClause.Equals("a", new DateTime(2026, 5, 1).ToMongoDate()), """{"type":"eq","field":"a","value":"2026-05-01T00:00:00Z"}"""),
            (CloudClause.NotEquals("a", true), """{"type":"not","clause":{"type":"eq","field":"a","value":true}}"""),
            (CloudClause.GreaterThan("a", 1.5), """{"type":"range","field":"a","lowerLimit":1.5,"lowerIncluded":false}"""),
            (CloudClause.LessThan("a", "m"), """{"type":"range","field":"a","upperLimit":"m","upperIncluded":false}"""),
            (CloudClause.LessThanOrEqual("a", 5_000_000_000), """{"type":"range","field":"a","upperLimit":5000000000,"upperIncluded":true}"""),
            (CloudClause.InWithIntValue("a", 2, 1), """{"type":"in","field":"a","values":[2,1]}"""),
            (CloudClause.InWithStringValue("a", "x"), """{"type":"in","field":"a","values":["x"]}"""),
            (CloudClause.StartsWith("a", "b"), """{"type":"prefix","field":"a","prefix":"b"}"""),
            (CloudClause.Or(One, One), """{"type":"or","clauses":[{"type":"eq","field":"a","value":1},{"type":"eq","field":"a","value":1}]}"""),
        ];

        Assert.All(cases, one => Assert.Equal(one.Json, CloudJson.Write(one.Clause.ToJson())));
        // A single clause comes back as the very same object, without an "and" around it.
        Assert.Same(One, CloudClause.And(One));
    }

    [Fact]
    public void WhatCantBeAskedIsRefusedAtOnce()
    {
        // Limit and sort order are valid before the refused calls, so the last check can show that
        // those changed nothing. The key "b" is refused only because the query is already sorted
        // by "a".
        var sorted = new CloudQuery { Limit = 3 };
        sorted.SortByAsc("a");
        (Action Build, string Message)[] cases =
        [
            (() => CloudClause.Equals(null!, 1), "key is null"),
            (() => CloudClause.NotEquals("a", null), "value is null"),
            (() => CloudClause.NotEquals("a", DateTime.MinValue), "Unsupported type: DateTime"),
            (() => CloudClause.InWithIntValue("a"), "value is null"),
            (() => CloudClause.InWithStringValue("a", "x", null!), "Invalid param given!"),
            (() => CloudClause.StartsWith("a", null!), "value is null"),
            (() => CloudClause.And(null!), "Clause can not be null"),
            (() => CloudClause.Or(), "No clause found"),
            (() => CloudClause.And(One, null!), "Invalid arugment."),
            (() => sorted.Limit = 0, "Expects value higher than 0 for limit"),
            (() => sorted.SortByDesc(""), "Empty key is not acceptable."),
            (() => sorted.SortByDesc("b"), "Invalid arugment."),
        ];

        // The type of the exception is left open, but its message has to match to the letter.
        Assert.All(cases, one => Assert.Equal(one.Message, Assert.ThrowsAny<Exception>(one.Build).Message));
        // A refused setter must throw before it stores anything: the limit is still 3 and the
        // order still "a", ascending.
        Assert.Equal("""{"bucketQuery":{"clause":{"type":"all"},"orderBy":"a","descending":false},"bestEffortLimit":3}""", sorted.ToString());
    }
}
