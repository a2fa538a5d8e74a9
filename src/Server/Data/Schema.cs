using Dapper;
using Microsoft.Data.Sqlite;

namespace Velmora.Server;

/// <summary>
/// The database tables of one feature. Derive a class in the feature's folder and it is found by itself.
/// Players keep their database: never change a step that has been released, add a new one.
/// </summary>
public abstract class Schema
{
    /// <summary>SQL that brings the feature's tables from one version to the next; each step runs once.</summary>
    public abstract string[] Steps { get; }

    /// <summary>Tables that begin anew when they are damaged: nobody misses what they held, or it is found elsewhere.</summary>
    public virtual string[] Spare => [];

    /// <summary>SQL that finds it there, where no trigger does.</summary>
    public virtual string? Refill => null;

    internal static (bool, bool) Update(SqliteConnection db) => Update(db, static _ => int.MaxValue);

    /// <param name="most">How many of a feature's steps are wanted.</param>
    internal static (bool, bool) Update(SqliteConnection db, Func<string, int> most)
    {
        db.Execute("create table if not exists schema_step (feature text primary key, done integer not null)");
        var isNew = false;
        foreach (var schema in Parts.All<Schema>())
        {
            var feature = schema.GetType().Name;
            var done = db.ExecuteScalar<int>("select done from schema_step where feature = @feature", new { feature });
            var due = schema.Steps.Take(most(feature)).Skip(done).ToList();
            if (due.Count == 0)
                continue;

            foreach (var step in due)
                db.Execute(step);
            db.Execute("insert or replace into schema_step values (@feature, @done)", new { feature, done = done + due.Count });
            isNew = true;
        }

        return (isNew, isNew);
    }
}
