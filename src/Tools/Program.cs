/*
 * Passes the command line to Commands.Run, whose result is the exit code.
 */
using Banners.Tools;

return Commands.Run(args);
