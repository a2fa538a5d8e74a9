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

    /// <summary>Tables that are left behind when the others are rescued from a damaged database: nobody misses them, or triggers fill them again.</summary>
    public virtual string[] Spare => [];

    internal static (bool, bool) Update(SqliteConnection db)
    {
        db.Execute("create table if not exists schema_step (feature text primary key, done integer not null)");
        var isNew = false;
        foreach (var schema in Parts.All<Schema>())
        {
            var feature = schema.GetType().Name;
            var done = db.ExecuteScalar<int>("select done from schema_step where feature = @feature", new { feature });
            if (done >= schema.Steps.Length)
                continue;

            foreach (var step in schema.Steps.Skip(done))
                db.Execute(step);
            db.Execute("insert or replace into schema_step values (@feature, @Length)", new { feature, schema.Steps.Length });
            isNew = true;
        }

        return (isNew, isNew);
    }
}
