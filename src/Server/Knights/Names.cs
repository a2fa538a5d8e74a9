/*
 * Keeps the table of knights' names and decides whether a new one may be taken. Claim either
 * writes the name for the account or throws a RefusedException with the reason. The nested schema
 * creates the table and can fill it again from the saved knights.
 */
using Dapper;
using Microsoft.Data.Sqlite;
using Velmora.Protocol;

namespace Velmora.Server;

/// <summary>The names of all players' knights. No two knights have the same.</summary>
static class Names
{
    /// <summary>Refuses a name that is too short, too long, rude, taken, or not to be seen as it is.</summary>
    public static void Claim(Call call, string name)
    {
        var (least, most) = (VelmoraTableUtility.GetIntValue(call.Tables.Parameter, "121"), VelmoraTableUtility.GetIntValue(call.Tables.Parameter, "122"));
        if (name.Length == 0)
            throw new RefusedException(EReturnCode.USERNAME_EMPTY);
        if (!WordFilter.Allows(call.Tables.ForbiddenWord, name, isName: true))
            throw new RefusedException(EReturnCode.FORBIDDENWORD_ERROR);
        // Cast.Named also keeps the names of the game's own cast from players.
        if (name.Length < least || name.Length > most || !WordFilter.CanBeSeen(name) || Cast.Named(name) != null || IsTaken(call.Db, name))
            throw new RefusedException(EReturnCode.USERNAME_ERROR);

        call.Db.Execute("insert into KnightName (UserId, Name) values (@UserId, @name)", new { call.Account.UserId, name });
    }

    /// <summary>
    /// The column is collated nocase, so "Anna" is taken once "anna" exists; SQLite folds only
    /// ASCII letters this way.
    /// </summary>
    static bool IsTaken(SqliteConnection db, string name) =>
        db.ExecuteScalar<bool>("select exists (select * from KnightName where Name = @name)", new { name });

    sealed class NamesSchema : Schema
    {
        public override string[] Spare => ["KnightName"];

        /// <summary>
        /// Takes names from the saved Knight parts of accounts that have a knight; a row that would
        /// break a key or the unique name is skipped.
        /// </summary>
        public override string? Refill => """
            insert or ignore into KnightName
                select UserId, json_extract(Json, '$.Name') from PlayerState join Account using (UserId) where Part = 'Knight' and HasUser
            """;

        public override string[] Steps =>
            ["create table KnightName (UserId text primary key references Account (UserId) on delete cascade, Name text not null unique collate nocase)"];
    }
}
