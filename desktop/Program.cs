using System.Diagnostics;
using Desktop;
using Silk.NET.OpenGL;

var started = Process.GetCurrentProcess().StartTime;
Console.WriteLine($"main {(DateTime.Now - started).TotalMilliseconds:0}");
using var window = new Window("Mollips");
Console.WriteLine($"window {(DateTime.Now - started).TotalMilliseconds:0}");
window.Gl.ClearColor(1, 0.5f, 0, 1);
window.Gl.Clear(ClearBufferMask.ColorBufferBit);
window.Show();
Console.WriteLine($"frame {(DateTime.Now - started).TotalMilliseconds:0} {window.Gl.GetStringS(StringName.Version)}");
return 0;
