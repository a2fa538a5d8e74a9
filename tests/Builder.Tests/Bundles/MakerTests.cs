using System.Reflection;
using System.Reflection.Emit;
using Velmora.Builder.Bundles;
using Velmora.Builder.Icons.Goods;
using Velmora.Builder.Icons.Signs;
using Velmora.Engine;
using Xunit;

namespace Velmora.Builder.Tests.Bundles;

/// <summary>What is made must be made anew when something changes that decides how it looks.</summary>
public sealed class MakerTests
{
    const BindingFlags Own = BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.Static | BindingFlags.Instance | BindingFlags.DeclaredOnly;

    static readonly Dictionary<short, OpCode> Codes = typeof(OpCodes).GetFields().Select(field => (OpCode)field.GetValue(null)!)
        .ToDictionary(code => code.Value);

    public static TheoryData<Type> Makers => [.. typeof(IMaker).Assembly.GetTypes().Where(type => type.IsClass && type.IsAssignableTo(typeof(IMaker)))];

    [Theory, MemberData(nameof(Makers))]
    public void Makers_name_every_folder_whose_code_they_run(Type maker)
    {
        var named = ((IMaker)Activator.CreateInstance(maker)!).Code.Append("Bundles").ToList();
        var seen = new HashSet<MethodBase>(maker.GetMethods(Own));
        var next = new Queue<MethodBase>(seen);
        while (next.TryDequeue(out var method))
            foreach (var called in Called(method).Where(called => called.Module == maker.Module && seen.Add(called)))
                next.Enqueue(called);

        var folders = seen.Select(method => method.DeclaringType!.Namespace).OfType<string>().Distinct()
            .Select(space => string.Join('/', space.Split('.')[2..]) + '/');
        Assert.DoesNotContain(folders, folder => folder.Length > 1 && !named.Exists(name => folder.StartsWith($"{name}/", StringComparison.Ordinal)));
    }

    [Fact]
    public void Icons_follow_the_symbols_of_the_theme()
    {
        IMaker[] makers = [new BattleIcons(), new StarIcons(), new GoodsPhotographs()];
        Assert.All(makers, maker => Assert.Contains(Theme.Current.Symbol("toyStar")!.Path, maker.List(new Content(Path.GetTempPath())).First().From));
    }

    /// <summary>What a method calls, and what sets up the classes whose fields it reads.</summary>
    static IEnumerable<MethodBase> Called(MethodBase method)
    {
        var code = method.GetMethodBody()?.GetILAsByteArray() ?? [];
        for (var i = 0; i < code.Length;)
        {
            var operation = Codes[code[i] == 0xFE ? (short)(0xFE00 | code[i + 1]) : code[i]];
            i += operation.Size;
            if (operation.OperandType is OperandType.InlineMethod or OperandType.InlineField or OperandType.InlineTok)
            {
                var member = method.Module.ResolveMember(BitConverter.ToInt32(code, i), method.DeclaringType!.GetGenericArguments(), method.IsGenericMethod
                    ? method.GetGenericArguments() : null)!;
                if ((member as MethodBase ?? member.DeclaringType?.TypeInitializer) is { } called)
                    yield return called;
                if (member is ConstructorInfo && member.DeclaringType!.GetMethod("MoveNext", Own) is { } steps)
                    yield return steps;
            }
            i += operation.OperandType switch
            {
                OperandType.InlineNone => 0,
                OperandType.ShortInlineBrTarget or OperandType.ShortInlineI or OperandType.ShortInlineVar => 1,
                OperandType.InlineVar => 2,
                OperandType.InlineI8 or OperandType.InlineR => 8,
                OperandType.InlineSwitch => 4 + 4 * BitConverter.ToInt32(code, i),
                _ => 4,
            };
        }
    }
}
