using Velmora.Protocol;

namespace Velmora.Builder;

/// <summary>Builds the game's content, or only says what is wrong with it.</summary>
public static class BuildCommand
{
    /// <summary>Gives 0, or 1 when faults were found and named.</summary>
    /// <param name="checkOnly">Write nothing.</param>
    /// <param name="draft">Build in spite of faults, to look at unfinished work.</param>
    public static int Run(bool checkOnly = false, bool draft = false)
    {
        try
        {
            var content = new Content(Repository.Root);
            var faults = Check(content);
            foreach (var fault in faults)
                Console.Error.WriteLine(fault);
            if (checkOnly || faults.Count > 0)
                Console.WriteLine(faults.Count == 0 ? "The content is sound." : $"{faults.Count} faults.");
            if (!checkOnly && (draft || faults.Count == 0))
                ContentCommand.Build(content);
            return faults.Count == 0 ? 0 : 1;
        }
        catch (Exception fault) when (fault is ContentException or TableException)
        {
            Console.Error.WriteLine(fault.Message);
            return 1;
        }
        catch (AggregateException faults)               // from work on several cores
        {
            foreach (var fault in faults.Flatten().InnerExceptions)
                Console.Error.WriteLine(fault is ContentException or TableException ? fault.Message : fault);
            return 1;
        }
    }

    /// <summary>Everything that is wrong with the content. Throws <see cref="TableException"/> when a table can't be read: the rules need them all.</summary>
    public static IReadOnlyList<Fault> Check(Content content)
    {
        if (content.HasTables)
            _ = content.Tables;
        return [.. Plugins.All<IContentCheck>(typeof(BuildCommand).Assembly, typeof(Content).Assembly).AsParallel().AsOrdered()
            .SelectMany(check => check.Run(content))];
    }
}
