/*
 * Feeds sets of environment variables to SystemLanguage and checks whether they mean English,
 * another language or nothing.
 */
namespace Banners.Engine.Tests;

public class SystemLanguageTests
{
    [Theory]
    [InlineData("LANG=en_US.UTF-8 LC_ALL=C.UTF-8", true)]
    [InlineData("LANG=zh_CN.UTF-8 LC_MESSAGES=en_GB", true)]
    [InlineData("LANG=en_US.UTF-8 LANGUAGE=zh_CN:en", false)]
    [InlineData("LANG=POSIX LANGUAGE=", null)]
    public void The_first_variable_that_names_a_language_decides(string environment, bool? isEnglish)
    {
        // "LANG=POSIX LANGUAGE=" becomes two entries; variables that a case leaves out are looked
        // up as null.
        var variables = environment.Split(' ').Select(pair => pair.Split('=')).ToDictionary(pair => pair[0], pair => pair[1]);
        Assert.Equal(isEnglish, SystemLanguage.FromVariables(variables.GetValueOrDefault));
    }
}
