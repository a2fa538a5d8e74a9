using System.Reflection;
using Xunit;
using Xunit.Abstractions;
using Xunit.Sdk;

[assembly: TestFramework("Velmora.Game.Tests.TestQueue", "Velmora.Game.Tests")]

namespace Velmora.Game.Tests;

/// <summary>
/// One process holds one game, so that its tests run one after the other. ./test therefore starts several processes, and each takes the next test
/// that no other has taken: a taken one has a file in the folder that the variable TEST_QUEUE names. Without it, this process runs all.
/// </summary>
public sealed class TestQueue(IMessageSink log) : XunitTestFramework(log)
{
    static readonly string? Folder = Environment.GetEnvironmentVariable("TEST_QUEUE");

    protected override ITestFrameworkExecutor CreateExecutor(AssemblyName assembly) =>
        Folder is null ? base.CreateExecutor(assembly) : new Executor(assembly, SourceInformationProvider, DiagnosticMessageSink);

    static bool Take(ITestMethod test)
    {
        try
        {
            new FileStream(Path.Combine(Folder!, $"{test.TestClass.Class.Name}.{test.Method.Name}"), FileMode.CreateNew).Dispose();
            return true;
        }
        catch (IOException)
        {
            return false;
        }
    }

    /// <summary>These come first, so that no process is left alone with one of them at the end.</summary>
    static bool IsLong(IXunitTestCase test) => test.TestMethod.TestClass.Class.ToRuntimeType().IsSubclassOf(typeof(WholeGameTest));

    sealed class Executor(AssemblyName assembly, ISourceInformationProvider sources, IMessageSink log)
        : XunitTestFrameworkExecutor(assembly, sources, log)
    {
        protected override async void RunTestCases(IEnumerable<IXunitTestCase> tests, IMessageSink results, ITestFrameworkExecutionOptions options)
        {
            using var all = new All(TestAssembly, tests.OrderByDescending(IsLong), DiagnosticMessageSink, results, options);
            await all.RunAsync();
        }
    }

    sealed class All(ITestAssembly assembly, IEnumerable<IXunitTestCase> tests, IMessageSink log, IMessageSink results, ITestFrameworkExecutionOptions options)
        : XunitTestAssemblyRunner(assembly, tests, log, results, options)
    {
        protected override Task<RunSummary> RunTestCollectionAsync(
            IMessageBus results, ITestCollection collection, IEnumerable<IXunitTestCase> tests, CancellationTokenSource end) =>
            new Collection(collection, tests, DiagnosticMessageSink, results, TestCaseOrderer, new(Aggregator), end).RunAsync();
    }

    sealed class Collection(
        ITestCollection collection, IEnumerable<IXunitTestCase> tests, IMessageSink log, IMessageBus results, ITestCaseOrderer order,
        ExceptionAggregator faults, CancellationTokenSource end)
        : XunitTestCollectionRunner(collection, tests, log, results, order, faults, end)
    {
        protected override Task<RunSummary> RunTestClassAsync(ITestClass tested, IReflectionTypeInfo type, IEnumerable<IXunitTestCase> tests) =>
            new Class(
                tested, type, tests, DiagnosticMessageSink, MessageBus, TestCaseOrderer, new(Aggregator), CancellationTokenSource, CollectionFixtureMappings)
                .RunAsync();
    }

    sealed class Class(
        ITestClass tested, IReflectionTypeInfo type, IEnumerable<IXunitTestCase> tests, IMessageSink log, IMessageBus results, ITestCaseOrderer order,
        ExceptionAggregator faults, CancellationTokenSource end, IDictionary<Type, object> fixtures)
        : XunitTestClassRunner(tested, type, tests, log, results, order, faults, end, fixtures)
    {
        protected override Task<RunSummary> RunTestMethodAsync(
            ITestMethod test, IReflectionMethodInfo method, IEnumerable<IXunitTestCase> cases, object[] arguments) =>
            Take(test) ? base.RunTestMethodAsync(test, method, cases, arguments) : Task.FromResult(new RunSummary());
    }
}
