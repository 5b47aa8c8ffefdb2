using Microsoft.Data.Sqlite;

namespace Backend;

/// <summary>The real players' accounts and the digests of their tokens.</summary>
internal sealed class AccountTable(Database database)
{
    private const string Select = "SELECT number, name, password, data FROM accounts ";

    public Account? Find(long number) => database.Rows(Read, Select + "WHERE number = $1", number).FirstOrDefault();

    public Account? FindByName(string name) => database.Rows(Read, Select + "WHERE name = $1", name).FirstOrDefault();

    public Account? FindByToken(string token) =>
        database.Rows(Read, Select + "JOIN tokens ON account = number WHERE digest = $1", Secrets.Digest(token)).FirstOrDefault();

    /// <summary>Those who have connected with the social network, the oldest first.</summary>
    public List<Account> Connected() =>
        database.Rows(Read, Select + "WHERE CASE WHEN json_valid(data) THEN data ->> $1 END = 1 ORDER BY number", AccountDesk.IsConnected);

    public void Save(Account account) => database.Execute(
        "INSERT INTO accounts VALUES ($1, $2, $3, $4) ON CONFLICT (number) DO UPDATE SET name = $2, data = $4",
        account.Number, account.Name, account.PasswordHash, account.Data.ToJsonString());

    public void AddToken(Account account, string token) => database.Execute("INSERT INTO tokens VALUES ($1, $2)", Secrets.Digest(token), account.Number);

    public void Delete(Account account) =>
        database.Execute("DELETE FROM tokens WHERE account = $1; DELETE FROM accounts WHERE number = $1", account.Number);

    private static Account Read(SqliteDataReader row) =>
        new(row.GetInt64(0), row.GetString(1), row.GetFieldValue<byte[]>(2), JsonText.ParseStored(row.GetString(3)) ?? []);
}
