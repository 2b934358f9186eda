/*
 * Checks that a uniform declaration yields exactly one parameter, which is a vector for vec4 and
 * not for float.
 */
namespace Tests.Engine.Drawing;

public class ShaderSourceTests
{
    [Theory]
    [InlineData("uniform float _Speed = 0.5;", false)]
    [InlineData("uniform vec4 _Haze = vec4(0);", true)]
    [InlineData("uniform vec4 _Tex = vec4(1, 1, 0, -2);", true)]
    public void Parameters_have_their_declared_type(string line, bool isVector) =>
        Assert.Equal(isVector, Assert.Single(ShaderSource.FindParameters(line)).IsVector);
}
