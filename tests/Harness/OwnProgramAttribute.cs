using System.Reflection;
using Xunit.Sdk;

[assembly: Wendrel.Tests.OwnProgram]

namespace Wendrel.Tests;

/// <summary>Gives each test an empty program for its static slots, unless its constructor has begun one.</summary>
[AttributeUsage(AttributeTargets.Assembly)]
public sealed class OwnProgramAttribute : BeforeAfterTestAttribute
{
    public override void Before(MethodInfo methodUnderTest)
    {
        if (!Engine.HasProgram)
            Engine.Reset();
    }
}
